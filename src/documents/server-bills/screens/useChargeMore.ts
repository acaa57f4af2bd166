/*
 * Holds the state behind charging more on an issued bill: the bill and its debit notes as last
 * read, what is typed per line, and the note being edited, if any. `rows` is worked out on each
 * render by laying the typed values over blank rows made from the bill. `save` turns those rows
 * into a new draft note or a change to the one `edit` opened, and `take` puts the answer into the
 * list. When an issued note is involved the bill is read again, since its balance has moved.
 */
import { useState } from 'react'
import { said } from '#/net/said'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { syncNow } from '#/store/sync/syncNow'
import { paiseToRupeeText, trimQty } from '#/documents/rules/savedLine'
import { useBooking } from '#/ui/page/useBooking'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import {
  type BillForNote,
  cancelSalesDebitNote,
  createSalesDebitNote,
  getInvoiceForNote,
  getSalesDebitNote,
  issueSalesDebitNote,
  listSalesDebitNotes,
  type SalesDebitNote,
  updateSalesDebitNote,
} from '#/documents/sales/notes/client'
import { buildSalesDebitLines, type SalesDebitRow } from '#/documents/sales/notes/rules/salesDebit'
import { useNoteSteps } from '#/documents/sales/notes/useNoteSteps'
import { tellSavedElsewhere } from '#/documents/sales/parts/savedElsewhere'
import { noteError } from '../parts/noteError'

interface Loaded {
  bill: BillForNote
  notes: readonly SalesDebitNote[]
}

/**
 * An empty `extraRupees` marks an item that is not charged more, and an empty `qty` stands for the
 * whole invoiced quantity.
 */
const blankRow = ({ id, sourceName, quantity }: BillForNote['lines'][number]): SalesDebitRow => ({
  originalInvoiceLineId: id,
  name: sourceName,
  invoicedQty: quantity,
  extraRupees: '',
  qty: '',
})

/**
 * A note already in the list is replaced where it stands, so the list keeps its order; an unknown
 * one goes to the front.
 */
const noteIn = (notes: readonly SalesDebitNote[], note: SalesDebitNote) =>
  notes.some(({ id }) => id === note.id)
    ? notes.map((one) => (one.id === note.id ? note : one))
    : [note, ...notes]

/** The bill, its debit notes, and the one that is being written. */
export function useChargeMore(billId: string) {
  // Both are read side by side and stand or fall together: if either request fails, there is no
  // bill without its notes to draw.
  const load = useLoadOnline<Loaded>(async () => {
    const [bill, { items }] = await Promise.all([
      getInvoiceForNote(billId),
      listSalesDebitNotes(billId),
    ])
    return { bill, notes: items }
  }, [billId])
  const { data, setData } = load
  /** What was typed, by the bill's lines; a bill that is read again takes nothing away. */
  const [typed, setTyped] = useState<Readonly<Record<string, Partial<SalesDebitRow>>>>({})
  const [reason, setReason] = useState('')
  // Null means a new note is being written; otherwise `save` changes this one.
  const [editing, setEditing] = useState<SalesDebitNote | null>(null)
  // Kept apart from `booking` so that fetching a note to edit counts as busy but not as saving.
  const opening = useBooking({ why: noteError, failed: tr('That did not go through') })
  const booking = useBooking<SalesDebitNote>({
    form: editing ? `debit note ${editing.id}` : `charge more on ${billId}`,
    doing: tr('charge more'),
    tell: ({ totalPaise }) => formatPaise(totalPaise),
    onFound: take,
  })
  const rows = (data?.bill.lines ?? []).map((line) => ({ ...blankRow(line), ...typed[line.id] }))

  // Works on the newest data, not on what this render saw, so a bill read in the meantime is not
  // overwritten by an older one.
  function take(note: SalesDebitNote): void {
    if (data) setData((now = data) => ({ ...now, notes: noteIn(now.notes, note) }))
  }
  /** What the bill comes to now; it stays as it was when it cannot be read. */
  async function readBill(): Promise<void> {
    // A failed read becomes null and is dropped quietly, because the step before it has already
    // gone through.
    const bill = await getInvoiceForNote(billId).catch(() => null)
    if (bill && data) setData((now = data) => ({ ...now, bill }))
  }
  const steps = useNoteSteps<SalesDebitNote>({
    issue: issueSalesDebitNote,
    cancel: cancelSalesDebitNote,
    issueWords: ({ totalPaise }) =>
      trf(
        'It adds {0} to what the customer owes on {1}. ',
        formatPaise(totalPaise),
        data?.bill.invoiceNumber ?? tr('this bill'),
      ) + tr('It gets its number now and cannot be cancelled after.'),
    onDone: (note, step) => {
      take(note)
      if (step === 'issue') void readBill()
    },
  })
  // Amounts are checked first and the reason second, both before anything is sent. With `isOver`
  // the change goes out without the note's `updatedAt`, which is how the user's version is put
  // over one saved elsewhere.
  async function save(isOver = false): Promise<void> {
    const built = buildSalesDebitLines(rows)
    if (!built.ok) return alert(tr('Check the amounts'), built.error)
    const content = { reason: reason.trim(), lines: built.value }
    if (!content.reason) {
      return alert(
        tr('Add a reason'),
        tr('Say why the customer owes more — it prints on the note.'),
      )
    }
    const note = await booking.book(
      (keyed) =>
        editing
          ? updateSalesDebitNote(editing.id, content, isOver ? undefined : editing.updatedAt, keyed)
          : createSalesDebitNote({ originalInvoiceId: billId, ...content }, keyed),
      editing
        ? {
            replaces: true,
            // `tellSavedElsewhere` gets the first say on the error and can call `save(true)`; the
            // plain alert follows only if it returns something falsy.
            failed: (why, error) =>
              tellSavedElsewhere(error, () => void save(true)) ||
              alert(tr('Could not save it'), why),
          }
        : {},
    )
    // Leaves here with the form untouched when nothing was booked, so the typed amounts and the
    // reason are still there for another try.
    if (!note) return
    take(note)
    setEditing(null)
    setTyped({})
    setReason('')
    // A draft does not alter what the customer owes. Changing an issued note does, for example
    // from ₹47.20 to ₹23.60, so only then are the bill read again and a sync started.
    if (note.status !== 'ISSUED') return
    await readBill()
    void syncNow()
  }

  // Fetches the note anew instead of using the one in the list, so the lock, the lines and the
  // `updatedAt` sent by `save` are current.
  async function edit(id: string): Promise<void> {
    const note = await opening.book(() => getSalesDebitNote(id), { step: id })
    if (!note) return
    // Only an explicit false refuses; a note that comes without a lock may be edited.
    if (note.editLock?.editable === false) {
      return alert(tr('This note can no longer be changed.'), said(note.editLock.reason ?? ''))
    }
    setEditing(note)
    setReason(note.reason)
    // Replaces all that was typed, so bill lines that are not on this note go back to blank.
    setTyped(
      Object.fromEntries(
        note.lines.map((line) => [
          line.originalInvoiceLineId,
          {
            extraRupees: paiseToRupeeText(line.additionalUnitPricePaise),
            qty: trimQty(line.quantity),
            description: line.description ?? undefined,
          },
        ]),
      ),
    )
  }

  return {
    load,
    rows,
    reason,
    setReason,
    editing,
    problem: booking.problem,
    working: opening.running ?? steps.working,
    isSaving: booking.busy,
    isBusy: booking.busy || opening.busy || steps.working !== null,
    isTyped: reason !== '' || Object.keys(typed).length > 0,
    // Merges into what the line already has: typing a quantity after an extra of 10 keeps the 10,
    // and other lines are untouched.
    change: (id: string, changes: Partial<SalesDebitRow>) =>
      setTyped((now) => ({ ...now, [id]: { ...now[id], ...changes } })),
    save,
    edit,
    askToIssue: steps.askToIssue,
    cancel: steps.cancel,
  }
}
