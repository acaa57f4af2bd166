import { sumOf } from '#/billing/sumOf'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { type Bill, bills } from '../bills/bills'
import { fitsOn } from '../bills/fitsOn'
import { paymentsOf } from '../payments/payments'
import { type CreditNote, issuedCredits } from './creditNotes'
import { issuedDebits } from './debitNotes'
import { refundsOfUnused } from './unusedMoney'

interface Standing {
  paidBackPaise: number
  /** What its bill was paid with beyond what that comes to now. */
  onBillPaise: number
  /** What else it is worth: its bill was never paid so much, or on account. */
  restPaise: number
}

/** What notes have credited. What was charged on top since, as by a higher rate, is no money to give back. */
function creditedFor(shop: Shop, bill: Saved<Bill>, notes: readonly Saved<CreditNote>[]): number {
  if (bill.debitedPaise === 0) return bill.creditedPaise
  const charged = issuedDebits(shop, bill.id).map((note) => ({ ...note, paise: -note.totalPaise }))
  return [...notes.map((note) => ({ ...note, paise: note.totalPaise })), ...charged]
    .toSorted((a, b) => Date.parse(a.noteDate) - Date.parse(b.noteDate))
    .reduce((credited, { paise }) => Math.max(0, credited + paise), 0)
}

/** What each note of a bill has given back, in money and as store credit, and what it still owes of the bill's money. */
export function standingOn(shop: Shop, billId: string): ReadonlyMap<string, Standing> {
  const notes = issuedCredits(shop, billId)
  const [first] = notes
  if (!first) return new Map()
  const refunds = [
    ...paymentsOf(shop.whole, billId)
      .flatMap((payment) => payment.refunds)
      .filter(({ fromBills }) => fromBills.length > 0),
    ...refundsOfUnused(shop.whole, first.contactId),
  ]
  const given = ({ id }: Saved<CreditNote>, isKept: boolean) =>
    sumOf(
      refunds.filter((one) => one.creditNoteId === id && Boolean(one.isKept) === isKept),
      ({ amountPaise }) => amountPaise,
    )
  const bill = bills(shop.whole).get(billId)
  let left = Math.max(0, -fitsOn(bill))
  let rest = creditedFor(shop, bill, notes) - left
  const standing = new Map<string, Standing>()
  for (const note of notes.toReversed()) {
    const paidBackPaise = given(note, false)
    const openPaise = Math.max(0, note.totalPaise - paidBackPaise - given(note, true))
    // All the rest: a note that was lowered after it gave money back leaves more than the notes come to.
    const onBillPaise = note === first ? left : Math.min(left, openPaise)
    left -= onBillPaise
    rest -= note.totalPaise - openPaise
    standing.set(note.id, {
      paidBackPaise,
      onBillPaise,
      restPaise: Math.max(0, openPaise - onBillPaise),
    })
  }
  for (const [id, one] of standing) {
    const restPaise = Math.min(one.restPaise, Math.max(0, rest))
    rest -= restPaise
    standing.set(id, { ...one, restPaise })
  }
  return standing
}
