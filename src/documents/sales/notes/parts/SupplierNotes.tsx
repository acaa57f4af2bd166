/*
 * Lists the notes for goods or money back from suppliers, each with its steps to issue, cancel or
 * withdraw, then a way to return unsold school books and a reminder of waiting drafts. All cards
 * share one useNoteSteps, so work on one note disables the others. Both a finished step and a made
 * book return report through onChanged.
 */
import { useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import { PublisherReturnSheet } from '#/sell/bill/addons/kits/PublisherReturnSheet'
import { Words } from '#/ui/Words'
import { useTradeView } from '#/trade/useTradeView'
import { Btn } from '#/ui/doc/Btn'
import { cancelDebitNote, issueDebitNote, type PurchaseDebitNote } from '../client'
import { issueReturnWords, returnDoc, returnWords, withdrawReturnWords } from '../rules/stepWords'
import { askToCancelDraft, useNoteSteps } from '../useNoteSteps'
import { NoteCard } from './NoteCard'

interface SupplierNotesProps {
  notes: readonly PurchaseDebitNote[]
  online: boolean
  onChanged: () => void
}

export function SupplierNotes({ notes, online, onChanged }: SupplierNotesProps) {
  const steps = useNoteSteps<PurchaseDebitNote>({
    issue: issueDebitNote,
    cancel: cancelDebitNote,
    issueWords: issueReturnWords,
    onDone: onChanged,
  })
  // Counts only the notes passed in. The reminder says that drafts are shown first, but nothing is
  // sorted here: the caller must order them, as supplierNotes does.
  const drafts = notes.filter(({ status }) => status === 'DRAFT').length
  return (
    <>
      {notes.map((note) => {
        const { id, status, totalPaise, vendorName, debitNoteNumber: number = null } = note
        // An amountPaise of null, 0 or undefined gives 'debit', and 5000 gives 'moneyOff'. All
        // three handlers are passed whatever the status, since NoteCard chooses by it.
        return (
          <NoteCard
            key={id}
            kind={note.amountPaise ? 'moneyOff' : 'debit'}
            number={number}
            totalPaise={totalPaise}
            status={status}
            reason={returnWords(note)}
            party={vendorName || tr('Supplier')}
            date={note.debitNoteDate}
            flagged={note.requiresReview}
            doc={returnDoc(note)}
            onIssue={() => steps.askToIssue(note)}
            onCancel={() =>
              askToCancelDraft(
                tr('Cancel this draft return?'),
                tr('Nothing has moved yet, so nothing changes in your stock or in what you owe.'),
                () => steps.cancel(id),
              )
            }
            onWithdraw={() => steps.askToWithdraw(note, withdrawReturnWords(note))}
            busy={steps.working === id}
            disabled={steps.working !== null || !online}
          />
        )
      })}
      <UnsoldBooks onMade={onChanged} />
      {drafts > 0 && (
        <Words tone="warning">
          {drafts === 1
            ? tr('1 draft return is waiting, shown first. Check it, then issue or cancel it here.')
            : trf(
                '{0} draft returns are waiting, shown first. Check each one, then issue or cancel it here.',
                drafts,
              )}
        </Words>
      )}
    </>
  )
}

/** For a shop that sells a school's books. */
export function UnsoldBooks({ onMade }: { onMade: () => void }) {
  const { ready, profile } = useTradeView()
  const [isOpen, setOpen] = useState(false)
  // Stays below the hooks, which must run in every render. Until the trade is ready, nothing
  // shows.
  if (!ready || !profile.settings.includes('schoolKits')) return null
  // The sheet is mounted only while open, so its own state starts anew each time.
  return (
    <>
      <Btn kind="ghost" label={tr('Return unsold books')} onPress={() => setOpen(true)} />
      {isOpen && <PublisherReturnSheet onClose={() => setOpen(false)} onMade={onMade} />}
    </>
  )
}
