import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { bills, type Bill } from '../bills/bills'
import { yearClosedWords } from '../books/closedYears'

/** What credit notes and debit notes have in common. */

export interface NoteText<Line> {
  reason: string
  lines: readonly Line[]
}

export function billOfNote(shop: Shop, id: string): Saved<Bill> {
  const bill = bills(shop).get(id)
  if (bill.status !== 'ISSUED') refuse(409, 'BILL_NOT_ISSUED', 'This bill is not issued.')
  return bill
}

export function checkNotIssued({ status }: { status: string }): void {
  if (status === 'ISSUED') {
    refuse(409, 'NOTE_ISSUED', 'This note is issued. It cannot be cancelled any more.')
  }
}

export function checkNotCancelled({ status }: { status: string }): void {
  if (status === 'CANCELLED') refuse(409, 'NOTE_CANCELLED', 'This note is cancelled.')
}

export const nowText = (shop: Shop): string => new Date(shop.madeAt()).toISOString()

/** Whether an issued note may still change, and the sentence for one that may not. */
export function noteLockOf(shop: Shop, { status, noteDate }: { status: string; noteDate: string }) {
  if (status !== 'ISSUED') return null
  const reason = yearClosedWords(shop, noteDate)
  return reason ? { editable: false, reason } : { editable: true }
}
