/*
 * Settles one questioned GST rate in two steps: a choice of three ways, then a confirmation with
 * the fields that way needs. The chosen way is the state that switches between the steps. The
 * fields keep their text as typed, and each render reads it anew into a rate in basis points, a
 * trimmed HSN and a trimmed note, from which isReady follows. settle sends the request through
 * book, and only when that gives a result does it close the form, hand over a sentence and go on
 * to the sync and the draft, where there is one.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { percentToBps } from '#/billing/typedFields'
import { tr, trf } from '#/i18n/tr'
import { syncNow } from '#/store/sync/syncNow'
import { Foot } from '#/ui/compact/Foot'
import { Choice } from '#/ui/form/Choice'
import { Confirm } from '#/ui/form/Confirm'
import { ErrorNote } from '#/ui/form/ErrorNote'
import { Field } from '#/ui/form/Field'
import { useBooking } from '#/ui/page/useBooking'
import { acknowledgeFlag, cancelReissueFlag, correctFlag, type LineFlag } from '../client'

/**
 * Measured on the trimmed note, so "ok " counts as two and is not enough. It binds only the way
 * that keeps the bill as issued; the other two take a short note or none.
 */
const SHORTEST_NOTE = 3
/**
 * Given to the field as its maxLength, so it limits the text as typed, spaces included. settle
 * does not check it again.
 */
const LONGEST_NOTE = 2000

/**
 * Decides which request is sent, which fields show and which question is asked. A new way needs
 * its own entry in the table of confirm texts, and its own branch in settle, where whatever is not
 * 'acknowledge' or 'correct' goes to cancelReissueFlag.
 */
type Way = 'correct' | 'reissue' | 'acknowledge'

interface ResolveFlagProps {
  flag: LineFlag
  /**
   * Called once the request has gone through, with a sentence that is already translated, and
   * before onDraft.
   */
  onDone: (sentence: string) => void
  /** Opens the corrected bill, which is in no book until it is issued. */
  onDraft: (draftId: string) => void
}

/** A correction tells its number, a cancelled bill the draft in its place. */
interface Settled {
  /**
   * Both fields are optional because the three requests share this one type. sentenceFor relies on
   * this one being absent for a cancelled bill.
   */
  correction?: { number: string }
  draftId?: string
}

/**
 * The way alone picks only the first sentence; the other two are told apart by the result. With
 * correction "CN-7" and bill "INV-3" it reads "Correction CN-7 booked against INV-3."; with no
 * correction it says that INV-3 is cancelled.
 */
function sentenceFor(way: Way, { correction }: Settled, bill: string): string {
  if (way === 'acknowledge') return trf('Kept {0} as issued. Your note is on the record.', bill)
  return correction
    ? trf('Correction {0} booked against {1}.', correction.number, bill)
    : trf('{0} is cancelled. The corrected bill counts once you issue it.', bill)
}

/** The owner settles a questioned rate: only they decide what happens to a bill. */
export function ResolveFlag({ flag, onDone, onDraft }: ResolveFlagProps) {
  const { id, engineRateBps, line, invoice } = flag
  const [way, setWay] = useState<Way | null>(null)
  // Basis points are hundredths of a percent, so an engine rate of 1800 fills in "18" and 250
  // fills in "2.5". With no engine rate the field starts empty. This is only the first value:
  // another flag passed to the same mounted component does not fill the field again.
  const [rateText, setRate] = useState(engineRateBps === null ? '' : String(engineRateBps / 100))
  const [hsnText, setHsn] = useState('')
  const [noteText, setNote] = useState('')
  // Covers both a flag without an invoice and an invoice without a number, so that no sentence
  // below is left with a gap.
  const bill = invoice?.invoiceNumber ?? tr('this bill')
  // The form name carries the id of the flag, so two flags on one screen do not go by the same
  // name.
  const { busy, problem, book } = useBooking<Settled>({
    form: `GST flag ${id}`,
    doing: tr('correct a GST rate'),
    refused: tr('Only the owner can resolve a GST flag.'),
    // A correction is told by its own number, the other two ways by the bill they were about.
    tell: ({ correction }) => correction?.number ?? bill,
  })
  // Null as long as the text cannot be read as a rate. The field error, the "?" in the question
  // and isReady all hang on that null.
  const rateBps = percentToBps(rateText)
  const [hsn, note] = [hsnText.trim(), noteText.trim()]
  // Tested after trimming. Empty passes because the code is optional; "9963" passes, "123" and
  // "99a3" do not.
  const hsnIsRight = hsn === '' || /^\d{4,8}$/.test(hsn)
  // Keeping the bill looks at the note alone, since a bad rate or HSN left over from another way
  // would sit in fields that are hidden then. The rate is compared with null and not by truth, so
  // that a rate of 0 counts as given.
  const isReady =
    way === 'acknowledge' ? note.length >= SHORTEST_NOTE : rateBps !== null && hsnIsRight

  async function settle(): Promise<void> {
    // Confirm is not told about isReady, so this check is what keeps an unfinished form from being
    // sent. It also narrows way to a real choice for the rest of the function, the callback
    // included, because way is a const.
    if (!way || !isReady) return
    // An empty HSN or note spreads nothing, so its key is left out instead of being sent blank:
    // "18" with both others empty gives only correctedRateBps 1800. The 0 is there for the type:
    // the two ways that send this body have passed isReady with a rate that is not null.
    const body = {
      correctedRateBps: rateBps ?? 0,
      ...(hsn && { correctedHsnCode: hsn }),
      ...(note && { note }),
    }
    // The argument keyed comes from book and must be handed on to whichever request runs.
    const settled = await book((keyed): Promise<Settled> => {
      if (way === 'acknowledge') return acknowledgeFlag(id, note, keyed)
      return way === 'correct' ? correctFlag(id, body, keyed) : cancelReissueFlag(id, body, keyed)
    })
    // Without a result the form stays open with all that was typed, and ErrorNote has the place
    // for the problem.
    if (!settled) return
    // Goes back to the choice on the next render. In this run way still holds the old value, which
    // the lines below depend on.
    setWay(null)
    onDone(sentenceFor(way, settled, bill))
    // This phone still has the bill as it was.
    if (way !== 'acknowledge') void syncNow()
    // Comes last, so the parent has its sentence before it is asked to open the draft. The sync is
    // not awaited and does not hold this up.
    if (settled.draftId) onDraft(settled.draftId)
  }

  // Must stay below all the hooks: React needs the same hooks in the same order on each render,
  // whether or not a way is chosen.
  if (!way) {
    return (
      <View style={styles.open}>
        <Choice<Way>
          label={tr('WHAT TO DO')}
          value={null}
          options={[
            { value: 'correct', label: tr('Correct it') },
            { value: 'reissue', label: tr('Cancel & reissue') },
            { value: 'acknowledge', label: tr('It was right') },
          ]}
          onChange={setWay}
        />
      </View>
    )
  }
  // The question is shown while the rate is still being typed, so an unreadable one appears as
  // "?". It cannot be booked like that, as isReady is false then.
  const rate = rateBps === null ? '?' : String(rateBps / 100)
  // All three entries are built on each render and one is picked, so none may rely on its way
  // being the chosen one. The first two quote the rate typed here, the last one the rate that
  // stands on the bill.
  const { text, confirmLabel } = {
    correct: {
      text: trf(
        'Book a correction note against {0}, taking {1} to {2}%? The bill itself is not changed; the note adjusts the tax and what the customer owes.',
        bill,
        line.item,
        rate,
      ),
      confirmLabel: tr('Book correction'),
    },
    reissue: {
      text: trf(
        'Cancel {0} and make a corrected draft at {1}%? Only works for a bill nothing is linked to yet (no payment, no note, no e-invoice). The draft opens at once: check it and issue it.',
        bill,
        rate,
      ),
      confirmLabel: tr('Cancel & reissue'),
    },
    acknowledge: {
      text: trf(
        'Keep {0} exactly as issued, at {1}%? The GST engine said {2}. Your note explaining why goes on the record for your CA.',
        bill,
        line.invoicedRateBps / 100,
        engineRateBps === null ? tr('otherwise') : `${engineRateBps / 100}%`,
      ),
      confirmLabel: tr('Keep as issued'),
    },
  }[way]
  // Cancelling clears only the way. The rate, HSN and note live in this component and not in the
  // fields, so they are still there when another way is chosen, and a note begun for one way goes
  // along to the next.
  return (
    <Confirm
      text={text}
      confirmLabel={confirmLabel}
      danger={way === 'reissue'}
      busy={busy}
      onConfirm={() => void settle()}
      onCancel={() => setWay(null)}
    >
      <View style={styles.open}>
        {way !== 'acknowledge' && (
          <>
            <Field
              label={tr('CORRECT GST RATE, %')}
              value={rateText}
              onChangeText={setRate}
              inputMode="decimal"
              error={
                rateText.trim() !== '' && rateBps === null ? tr('A rate like 5 or 18.') : undefined
              }
            />
            <Field
              label={tr('CORRECT HSN (OPTIONAL)')}
              value={hsnText}
              onChangeText={setHsn}
              inputMode="numeric"
              maxLength={8}
              error={hsnIsRight ? undefined : tr('HSN is 4 to 8 digits.')}
            />
          </>
        )}
        <Field
          multiline
          label={way === 'acknowledge' ? tr('WHY IT WAS RIGHT (REQUIRED)') : tr('NOTE (OPTIONAL)')}
          maxLength={LONGEST_NOTE}
          value={noteText}
          onChangeText={setNote}
        />
        <ErrorNote message={problem} />
        {!isReady && (
          <Foot>
            {way === 'acknowledge'
              ? tr('Write a short note first.')
              : tr('Enter a valid rate first.')}
          </Foot>
        )}
      </View>
    </Confirm>
  )
}

const styles = StyleSheet.create({ open: { marginTop: 12 } })
