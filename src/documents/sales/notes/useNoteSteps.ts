/*
 * Puts a question before issuing or withdrawing a debit note, sends the step through useBooking
 * and tells the caller how the note stands afterwards. Every step goes through take, which gives
 * the note, or null when the booking brought none; what follows, such as the sync and the message,
 * happens only with a note. Callers supply the requests and the words, so the hook does not know
 * whose notes they are.
 */
import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import type { Keyed } from '#/net/requestHeaders'
import { alert } from '#/platform/alert'
import { syncNow } from '#/store/sync/syncNow'
import { noteError } from '#/documents/server-bills/parts/noteError'
import { confirm } from '#/ui/doc/confirm'
import { useBooking } from '#/ui/page/useBooking'

interface DebitNote {
  id: string
  updatedAt?: string
  debitNoteNumber?: string | null
  totalPaise: number
}

interface NoteSteps<Note> {
  /** Given which version was looked at, too. */
  issue: (id: string, keyed: Keyed, began: string | undefined) => Promise<Note>
  cancel: (id: string, keyed: Keyed) => Promise<Note>
  /** What issuing will move. */
  issueWords: (note: Note) => string
  /** The note as it is after a step. */
  onDone: (note: Note, step: 'issue' | 'cancel') => void
}

/** Issues and cancels draft debit notes, one at a time. */
export function useNoteSteps<Note extends DebitNote>(steps: NoteSteps<Note>) {
  const { running, book } = useBooking({ form: 'debit notes', why: noteError })

  async function take(
    { id, updatedAt }: Pick<Note, 'id' | 'updatedAt'>,
    step: 'issue' | 'cancel',
    failed: string,
  ): Promise<Note | null> {
    // The id is part of the step's name, so issuing one note and issuing another are different
    // steps. The version goes along each time, but cancel is declared without it.
    const note = await book((keyed) => steps[step](id, keyed, updatedAt), {
      step: `${step} ${id}`,
      failed,
    })
    if (note) steps.onDone(note, step)
    return note
  }
  async function issue(draft: Note): Promise<void> {
    const note = await take(draft, 'issue', tr('Could not issue it'))
    if (!note) return
    // Stock and dues have moved, and the phone counts them too.
    void syncNow()
    alert(
      tr('Debit note issued'),
      `${note.debitNoteNumber ?? tr('Numbered')} · ${formatPaise(note.totalPaise)}`,
    )
  }
  // An issued note is withdrawn by the same cancel request that removes a draft; only the question
  // and the sync differ.
  async function withdraw(issued: Note): Promise<void> {
    const note = await take(issued, 'cancel', tr('Could not cancel it'))
    if (note) void syncNow()
  }
  // The name of a step is its verb, a space and the id: 'issue n7' gives 'n7'. An id with a space
  // in it would be cut short here.
  return {
    /** The note that something is done with. */
    working: running?.split(' ')[1] ?? null,
    askToIssue: (note: Note): void =>
      alert(tr('Issue this debit note?'), steps.issueWords(note), [
        { text: tr('Not yet'), style: 'cancel' },
        { text: tr('Issue'), onPress: () => void issue(note) },
      ]),
    askToWithdraw: (note: Note, words: string): void =>
      confirm(tr('Withdraw this return?'), words, tr('Withdraw'), () => void withdraw(note), true),
    // Sends at once, without a question or a sync. A caller that wants one asked first can pass
    // this to askToCancelDraft.
    cancel: (id: string): void => void take({ id }, 'cancel', tr('Could not cancel it')),
  }
}

export const askToCancelDraft = (title: string, message: string, cancel: () => void): void =>
  alert(title, message, [
    { text: tr('Not yet'), style: 'cancel' },
    { text: tr('Cancel draft'), style: 'destructive', onPress: cancel },
  ])
