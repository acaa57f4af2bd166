/*
 * Draws one cheque of the register and lets the user settle a pending one as cleared or bounced.
 * The card remembers which question is open; the matching panel asks for confirmation, books the
 * change through a hook both panels share, and on success hands a sentence to the parent and
 * starts a sync. Neither panel alters the cheque itself: a new status can only arrive through the
 * `cheque` prop, so the parent has to fetch it again after `onChanged`. The buttons that open a
 * question show only while the cheque is pending and the phone is online.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { isPostDated } from '#/billing/calendarDay'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { syncNow } from '#/store/sync/syncNow'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { shortDate } from '#/ui/dates'
import { Confirm } from '#/ui/form/Confirm'
import { ErrorNote } from '#/ui/form/ErrorNote'
import { Field } from '#/ui/form/Field'
import { Money } from '#/ui/Money'
import { useBooking } from '#/ui/page/useBooking'
import { fonts, textSize, type ThemeTokens, useTheme } from '#/ui/theme/theme'
import { bounceCheque, CHEQUE_STATUS_LABEL, type ChequeRecord, clearCheque } from '../client'

/**
 * Counted after trimming, so "ab " is two characters and too short, while "NSF" passes.
 */
const SHORTEST_REASON = 3

interface ChequeCardProps {
  cheque: ChequeRecord
  online: boolean
  /** With the sentence that tells of it. */
  onChanged: (sentence: string) => void
}

export function ChequeCard({ cheque, online, onChanged }: ChequeCardProps) {
  const t = useTheme()
  // Nothing resets this after a successful booking. It is the status test below that takes the
  // panel away once the cheque is no longer pending.
  const [asked, setAsking] = useState<'clear' | 'bounce' | null>(null)
  const { direction, chequeNumber, chequeDate, amountPaise, bankAccountName, status } = cheque
  // Once answered, the question would stand under the answer, with its button still there to press.
  const asking = status === 'PENDING' ? asked : null
  // Direction settles the wording, the sign before the amount and which generic name stands in for
  // a missing party.
  const isIn = direction === 'INBOUND'
  // An empty name falls back as well as a missing one, which `??` would not do.
  const party = cheque.partyName || (isIn ? tr('a customer') : tr('a supplier'))
  const [state, ink] = stateOf(cheque, t)
  const small = [styles.small, { color: t.textTertiary }]
  const close = () => setAsking(null)
  return (
    <Card style={styles.card}>
      <View style={styles.row}>
        <View style={styles.left}>
          <Text style={[styles.title, { color: t.textPrimary }]} numberOfLines={1}>
            {isIn ? trf('From {0}', party) : trf('To {0}', party)}
          </Text>
          <Text style={small}>
            {trf(
              'No. {0} · dated {1}{2}',
              chequeNumber,
              shortDate(chequeDate.slice(0, 10)),
              bankAccountName ? ` · ${bankAccountName}` : '',
            )}
          </Text>
          <Text style={[styles.small, { color: ink }]}>{state}</Text>
          {status === 'CLEARED' && !isIn && !cheque.paymentId && (
            <Text style={[styles.small, { color: t.warning }]}>
              {tr(
                'Your books do not have this payment yet. Pay the supplier under Purchases, with this cheque number.',
              )}
            </Text>
          )}
        </View>
        <Money style={[styles.title, { color: t.textPrimary }]}>
          {`${isIn ? '+' : '−'}${formatPaise(amountPaise)}`}
        </Money>
      </View>
      {status === 'PENDING' && online && !asking && (
        <View style={styles.buttons}>
          <Btn
            kind="ghost"
            label={tr('Cleared')}
            onPress={() => setAsking('clear')}
            style={styles.button}
          />
          <Btn
            kind="ghost"
            label={tr('Bounced')}
            onPress={() => setAsking('bounce')}
            style={styles.button}
          />
        </View>
      )}
      {asking === 'clear' && <Clear cheque={cheque} onCancel={close} onChanged={onChanged} />}
      {asking === 'bounce' && <Bounce cheque={cheque} onCancel={close} onChanged={onChanged} />}
    </Card>
  )
}

/**
 * Gives the status words and their colour as a pair, so that the two cannot be chosen apart.
 * Cleared and bounced return early; whatever is left is drawn in the warning colour.
 */
function stateOf(cheque: ChequeRecord, t: ThemeTokens): [string, string] {
  const { status, chequeDate, bounceReason } = cheque
  const label = tr(CHEQUE_STATUS_LABEL[status])
  if (status === 'CLEARED') return [label, t.success]
  // Dropping empty parts keeps a separator from dangling: with the reason "Insufficient funds" the
  // label is followed by " · Insufficient funds", and without a reason the label stands alone.
  if (status === 'BOUNCED') return [[label, bounceReason].filter(Boolean).join(' · '), t.danger]
  // The status is tested along with the date, so a future date changes the words of a pending
  // cheque only.
  const isToCome = status === 'PENDING' && isPostDated(chequeDate)
  return [isToCome ? tr('Post-dated — cannot be deposited yet') : label, t.warning]
}

/**
 * Picked from the card's own props, so a change to their types reaches both panels.
 */
interface MarkProps extends Pick<ChequeCardProps, 'cheque' | 'onChanged'> {
  onCancel: () => void
}

/**
 * The two panels differ only in the form name and the sentence. The comma in `<T,>` is needed in a
 * .tsx file, where a bare `<T>` would be read as the start of a JSX element.
 */
const useMark = <T,>(form: string, tell: (marked: T) => string) =>
  useBooking<T>({
    form,
    doing: tr('change cheques'),
    refused: tr('Your account cannot change the cheque register. Ask the owner.'),
    tell,
  })

/**
 * The question for clearing. It needs nothing typed, so confirming books at once.
 */
function Clear({ cheque, onCancel, onChanged }: MarkProps) {
  const { id, chequeNumber, amountPaise, direction } = cheque
  // Serves twice, as the hook's `tell` and as the sentence for `onChanged`. It needs no argument
  // because all it says is already in the cheque.
  const told = () =>
    trf(
      'Cheque {0} marked cleared{1}.',
      chequeNumber,
      direction === 'INBOUND' ? tr(' — the money now counts in your balance') : '',
    )
  // The id in the form name keeps the clearing of one cheque distinct from that of another, and
  // from a bounce.
  const { busy, problem, book } = useMark<ChequeRecord>(`clear cheque ${id}`, told)

  async function clear(): Promise<void> {
    // A falsy result ends here: the panel stays open, and `problem` can be read under the
    // question.
    if (!(await book((keyed) => clearCheque(id, keyed)))) return
    onChanged(told())
    // Not awaited, so the parent hears of the change without waiting for the sync.
    void syncNow()
  }
  return (
    <>
      <Confirm
        text={trf(
          'Mark cheque {0} for {1} as cleared by the bank?',
          chequeNumber,
          formatPaise(amountPaise),
        )}
        confirmLabel={tr('Mark cleared')}
        busy={busy}
        onConfirm={() => void clear()}
        onCancel={onCancel}
      />
      <ErrorNote message={problem} />
    </>
  )
}

/**
 * Taken from the function itself, so `told` is checked against whatever `bounceCheque` resolves
 * to.
 */
type Bounced = Awaited<ReturnType<typeof bounceCheque>>

/**
 * The question for bouncing. Unlike clearing it needs a reason, and its closing sentence depends
 * on what the booking answers.
 */
function Bounce({ cheque, onCancel, onChanged }: MarkProps) {
  const { id, chequeNumber, direction, paymentId } = cheque
  const [reason, setReason] = useState('')
  // The trimmed text is what gets measured and sent; the field keeps the raw text, so a space
  // between words can be typed.
  const why = reason.trim()
  // A cheque given without a linked payment is not counted here, so neither the question nor the
  // sentence claims that a supplier's bill is owed again.
  const isOfSupplier = direction === 'OUTBOUND' && Boolean(paymentId)
  // The supplier case is settled from the cheque alone, before the figures in the answer are
  // looked at.
  const told = ({ reversedPaise, reopenedInvoiceIds }: Bounced): string => {
    if (isOfSupplier) {
      return trf('Cheque {0} bounced. The supplier’s bill is owed again.', chequeNumber)
    }
    // Without a reversed sum the short sentence is used, as there is no receipt to speak of. With
    // one, the count picks the words: 1 reopened invoice gives "1 bill is", 0 or 2 give "bills
    // are".
    return reversedPaise > 0
      ? trf(
          'Cheque {0} bounced. {1} of receipts was reversed and {2} {3} unpaid again.',
          chequeNumber,
          formatPaise(reversedPaise),
          reopenedInvoiceIds.length,
          reopenedInvoiceIds.length === 1 ? tr('bill is') : tr('bills are'),
        )
      : trf('Cheque {0} marked bounced.', chequeNumber)
  }
  const { busy, problem, book } = useMark<Bounced>(`bounce cheque ${cheque.id}`, told)

  async function bounce(): Promise<void> {
    // The confirm button is not told of a short reason, so this is what keeps one from being sent.
    if (why.length < SHORTEST_REASON) return
    const bounced = await book((keyed) => bounceCheque(id, why, keyed))
    if (!bounced) return
    onChanged(told(bounced))
    // Its bills are owed again on this phone, too.
    void syncNow()
  }
  return (
    <>
      <Confirm
        danger
        text={trf(
          direction === 'INBOUND' && paymentId
            ? 'Mark cheque {0} as bounced? The receipt it paid is REVERSED and the bills it settled become unpaid again. This cannot be undone here.'
            : isOfSupplier
              ? 'Mark cheque {0} as bounced? The payment to the supplier is undone, and the bill is owed again.'
              : 'Mark cheque {0} as bounced?',
          chequeNumber,
        )}
        confirmLabel={tr('Mark bounced')}
        busy={busy}
        onConfirm={() => void bounce()}
        onCancel={onCancel}
      >
        <Field
          label={tr("WHY (FROM THE BANK'S MEMO)")}
          placeholder={tr('e.g. Insufficient funds')}
          maxLength={200}
          value={reason}
          onChangeText={setReason}
          error={
            why !== '' && why.length < SHORTEST_REASON ? tr('At least three letters.') : undefined
          }
        />
      </Confirm>
      <ErrorNote message={problem} />
    </>
  )
}

const styles = StyleSheet.create({
  card: { marginBottom: 12 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  left: { flex: 1 },
  title: { fontFamily: fonts.semibold, fontSize: textSize.body },
  small: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 18, marginTop: 1 },
  buttons: { flexDirection: 'row', gap: 10, marginTop: 12 },
  button: { flex: 1 },
})
