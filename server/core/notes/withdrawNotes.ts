/*
 * Cancels issued notes, either a single credit note or all those of one bill. Credit notes go
 * through endNote, which also books their goods back, while debit notes only change status.
 * withdrawCredit recounts the bill afterwards; withdrawNotes leaves the bill's sums as they are.
 */
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { type Bill, bills } from '../bills/bills'
import { challanOf } from '../bills/goods'
import { staysHome } from '../bills/outOnChallan'
import { checkYearOpen } from '../books/closedYears'
import { checkNotTakenOff } from '../mandi/credits'
import { type CreditNote, creditNotes, issuedCredits } from './creditNotes'
import { issuedDebits, salesDebitNotes } from './debitNotes'
import { bookBack, bringServed } from './goods'
import { countNotes } from './onBill'

/** A note that counts no more has moved nothing. */
function endNote(shop: Shop, { id, noteDate }: Saved<CreditNote>, bill: Saved<Bill>): void {
  checkYearOpen(shop, noteDate)
  checkNotTakenOff(shop, id)
  // Kept as a function so that staysHome can be given it when the bill has a challan.
  const end = () =>
    bookBack(shop, creditNotes(shop.whole).change(id, { status: 'CANCELLED' }), bill)
  const [challanId] = challanOf(shop, bill.id, bill)
  if (challanId) staysHome(shop, { challanId, documentId: id }, end)
  else end()
}

/** For a note that stood for something else, which was undone. */
export function withdrawCredit(shop: Shop, id: string): void {
  const note = creditNotes(shop).get(id)
  // A draft or an already cancelled note is left alone, so a second call does not book the goods
  // again.
  if (note.status !== 'ISSUED') return
  const bill = bills(shop).get(note.originalInvoiceId)
  endNote(shop, note, bill)
  bringServed(shop, bill)
  // Must follow endNote, since the sums are taken from the notes that are still issued.
  countNotes(shop, bill.id)
}

/** The notes of a bill that is cancelled. */
export function withdrawNotes(shop: Shop, billId: string): void {
  const bill = bills(shop).get(billId)
  for (const note of issuedCredits(shop, billId)) endNote(shop, note, bill)
  for (const { id, noteDate } of issuedDebits(shop, billId)) {
    checkYearOpen(shop, noteDate)
    salesDebitNotes(shop.whole).change(id, { status: 'CANCELLED' })
  }
}
