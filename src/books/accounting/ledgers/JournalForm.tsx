/*
 * Draws the form for a hand-written journal entry and posts it after a separate confirmation. The
 * draft belongs to the caller: an edit goes out through onChange and comes back as a prop, while
 * the open line, the confirm step and the booking state are kept here. On each render the draft is
 * turned into a request body, and that body gates both the post button and the confirmation. A
 * successful post ends in onDone with a finished sentence; otherwise the form stays as it was,
 * with the draft untouched.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { isIsoDate } from '#/billing/calendarDay'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { CannotSave } from '#/settings/team/parts/CannotSave'
import { Btn } from '#/ui/compact/Btn'
import { Foot } from '#/ui/compact/Foot'
import { Button } from '#/ui/form/Button'
import { Confirm } from '#/ui/form/Confirm'
import { ErrorNote } from '#/ui/form/ErrorNote'
import { Field } from '#/ui/form/Field'
import { useBooking } from '#/ui/page/useBooking'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'
import { createJournalEntry } from '../client'
import {
  emptyLine,
  FEWEST_LINES,
  journalBody,
  type JournalDraft,
  type JournalLine,
  missingFrom,
  MOST_LINES,
} from '../rules/journalDraft'
import { JournalLineCard } from './JournalLineCard'

interface JournalFormProps {
  draft: JournalDraft
  onChange: (draft: JournalDraft) => void
  /** With the sentence that tells of it. */
  onDone: (posted: string) => void
  onCancel: () => void
}

/** The one voucher that a person writes by hand. */
export function JournalForm({ draft, onChange, onDone, onCancel }: JournalFormProps) {
  // The key of the line whose accounts are on show, or null when all are folded. The draft is read
  // for this only at mount, so a different draft passed in later does not unfold its first line.
  const [open, setOpen] = useState<number | null>(draft.lines[0]?.key ?? null)
  // Not enough by itself to show the question: a body is needed too, so a draft that becomes
  // incomplete while confirming falls back to the plain buttons.
  const [confirming, setConfirming] = useState(false)
  const booking = useBooking<{ voucherNumber: string; totalDebitPaise: number }>({
    form: 'new journal entry',
    doing: tr('post journal entries'),
    tell: (posted) => `${posted.voucherNumber} · ${formatPaise(posted.totalDebitPaise)}`,
  })
  const { lines, date, narration } = draft
  const body = journalBody(draft)
  const missing = missingFrom(draft)

  // Replaces the lines, keeps date and narration, and withdraws a pending confirmation, so that
  // the person confirms the lines as they now stand.
  function changeLines(next: readonly JournalLine[]): void {
    onChange({ ...draft, lines: next })
    setConfirming(false)
  }

  // The idempotency key that the booking supplies goes into the body as well as along with the
  // request. The confirmation closes whether or not the entry was posted; without a result the
  // function stops there, and the form remains for another try.
  async function post(): Promise<void> {
    if (!body) return
    const posted = await booking.book((keyed) =>
      createJournalEntry({ ...body, idempotencyKey: keyed.headers['Idempotency-Key'] }, keyed),
    )
    setConfirming(false)
    if (!posted) return
    onDone(
      trf(
        '{0} posted: {1} lines, {2} each side.',
        posted.voucherNumber,
        body.lines.length,
        formatPaise(posted.totalDebitPaise),
      ),
    )
  }

  return (
    <SheetScroll>
      <CannotSave form="POST /accounting/journal" />
      {lines.map((line, at) => (
        <JournalLineCard
          key={line.key}
          number={at + 1}
          line={line}
          isOpen={open === line.key}
          onOpen={() => setOpen(open === line.key ? null : line.key)}
          onChange={(changes) => {
            // Tests that the key is present, not what it holds. Choosing an account folds the
            // list, whereas a change of side or amount carries no account key and leaves it open.
            if ('account' in changes) setOpen(null)
            changeLines(lines.map((one) => (one.key === line.key ? { ...one, ...changes } : one)))
          }}
          onRemove={
            lines.length > FEWEST_LINES
              ? () => {
                  // Folds whichever line was open, even if another one is removed.
                  setOpen(null)
                  changeLines(lines.filter((one) => one.key !== line.key))
                }
              : undefined
          }
        />
      ))}
      {lines.length < MOST_LINES && (
        <Btn
          kind="ghost"
          label={tr('+ Add a line')}
          onPress={() => {
            // One above the highest key in use, not the number of lines plus one. With keys 1 and
            // 3 left after a removal the new line gets 4, where counting would give 3 again and
            // make two lines share a key. At least one line must exist, since Math.max of nothing
            // is -Infinity.
            const key = Math.max(...lines.map((line) => line.key)) + 1
            changeLines([...lines, emptyLine(key, 'debit')])
            setOpen(key)
          }}
          style={styles.add}
        />
      )}
      <Field
        isDay
        label={tr('DATE (YYYY-MM-DD)')}
        keyboardType="numbers-and-punctuation"
        maxLength={10}
        value={date}
        onChangeText={(text) => onChange({ ...draft, date: text })}
        error={isIsoDate(date.trim()) ? undefined : tr('Write the date as 2026-08-05.')}
      />
      <Field
        label={tr('WHY (NARRATION)')}
        placeholder={tr('e.g. Depreciation on furniture')}
        maxLength={500}
        value={narration}
        onChangeText={(text) => onChange({ ...draft, narration: text })}
      />
      <ErrorNote message={booking.problem} />
      {confirming && body ? (
        <Confirm
          text={trf(
            'Post this {0}-line entry dated {1}? Debits must equal credits — the books check that when you post. A posted entry stays in the books; a wrong one is undone with another entry.',
            lines.length,
            body.entryDate,
          )}
          confirmLabel={tr('Post entry')}
          busy={booking.busy}
          onConfirm={() => void post()}
          onCancel={() => setConfirming(false)}
        />
      ) : (
        <>
          {missing && <Foot whole>{missing}</Foot>}
          <Button label={tr('Post entry')} disabled={!body} onPress={() => setConfirming(true)} />
          <Button label={tr('Cancel')} kind="ghost" onPress={onCancel} />
        </>
      )}
      <Foot>
        {tr(
          'Each line is one account, debited or credited. Split an entry across as many accounts as it needs; the books refuse it, in words, if the two sides do not match.',
        )}
      </Foot>
    </SheetScroll>
  )
}

const styles = StyleSheet.create({ add: { marginBottom: 14 } })
