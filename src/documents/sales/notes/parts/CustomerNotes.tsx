/*
 * Draws one card for each credit or debit note of a customer, in the order given. Only debit notes
 * can be issued or cancelled here, and all of them share one useNoteSteps. Its `working` id marks
 * the busy card, while any work at all, or being offline, disables the buttons of every card.
 */
import { getLang, tr } from '#/i18n/tr'
import { returnReasonWords } from '#/trade/rules/reasons'
import { buyerName } from '#/documents/sales/rules/partyName'
import { cancelSalesDebitNote, issueSalesDebitNote, type SalesDebitNote } from '../client'
import type { CustomerNote } from '../rules/noteLists'
import { issueChargeWords } from '../rules/stepWords'
import { askToCancelDraft, useNoteSteps } from '../useNoteSteps'
import { NoteCard } from './NoteCard'

interface CustomerNotesProps {
  notes: readonly CustomerNote[]
  online: boolean
  onChanged: () => void
}

export function CustomerNotes({ notes, online, onChanged }: CustomerNotesProps) {
  const steps = useNoteSteps<SalesDebitNote>({
    issue: issueSalesDebitNote,
    cancel: cancelSalesDebitNote,
    issueWords: issueChargeWords,
    onDone: onChanged,
  })
  return notes.map((one) => {
    const { kind, date, note } = one
    const { id, status, totalPaise, contactId } = note
    const reason = returnReasonWords(note.reason, getLang())
    const party = buyerName(note)
    // The two kinds keep their number under different names, and testing the kind narrows one.note
    // to the right type. A missing number becomes null, which the card shows as "Not numbered
    // yet".
    const number =
      (kind === 'credit' ? one.note.creditNoteNumber : one.note.debitNoteNumber) ?? null
    // A credit note gets neither handler, so its card has no draft buttons even while it is a
    // draft.
    return (
      <NoteCard
        key={id}
        kind={kind}
        number={number}
        party={party}
        date={date}
        reason={reason}
        totalPaise={totalPaise}
        status={status}
        doc={{
          kind: kind === 'credit' ? 'CREDIT_NOTE' : 'SALES_DEBIT_NOTE',
          // Only an issued one has a paper.
          id: status === 'ISSUED' ? id : null,
          number,
          totalPaise,
          contactId,
          partyName: party,
          hold: tr('Issue it first — then the link and PDF.'),
        }}
        onIssue={kind === 'salesDebit' ? () => steps.askToIssue(one.note) : undefined}
        onCancel={
          kind === 'salesDebit'
            ? () =>
                askToCancelDraft(
                  tr('Cancel this draft note?'),
                  tr('Nothing has moved yet, so nothing changes in what the customer owes.'),
                  () => steps.cancel(id),
                )
            : undefined
        }
        busy={steps.working === id}
        disabled={steps.working !== null || !online}
      />
    )
  })
}
