import type { ListedCreditNote, PurchaseDebitNote, SalesDebitNote } from '../client'

export type CustomerNote =
  | { kind: 'credit'; date: string; note: ListedCreditNote }
  | { kind: 'salesDebit'; date: string; note: SalesDebitNote }

/** Each note once, however many lists it is in. */
function distinct<Note extends { id: string }>(...lists: readonly (readonly Note[])[]): Note[] {
  return [...new Map(lists.flat().map((note) => [note.id, note])).values()]
}

/** A customer's notes of both kinds, the newest first. */
export function customerNotes(
  credits: readonly ListedCreditNote[],
  drafts: readonly SalesDebitNote[],
  debits: readonly SalesDebitNote[],
): CustomerNote[] {
  return [
    ...credits.map((note) => ({ kind: 'credit', date: note.creditNoteDate, note }) as const),
    ...distinct(drafts, debits).map(
      (note) => ({ kind: 'salesDebit', date: note.debitNoteDate, note }) as const,
    ),
  ].sort((a, b) => (a.date < b.date ? 1 : a.date > b.date ? -1 : 0))
}

/** What waits to be issued comes first. */
export const supplierNotes = (
  drafts: readonly PurchaseDebitNote[],
  listed: readonly PurchaseDebitNote[],
): PurchaseDebitNote[] => distinct(drafts, listed)
