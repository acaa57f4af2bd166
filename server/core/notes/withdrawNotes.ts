import type { Shop } from '../../frame/shop'
import { bills } from '../bills/bills'
import { challanOf } from '../bills/goods'
import { staysHome } from '../bills/outOnChallan'
import { checkYearOpen } from '../books/closedYears'
import { checkNotTakenOff } from '../mandi/credits'
import { creditNotes, issuedCredits } from './creditNotes'
import { issuedDebits, salesDebitNotes } from './debitNotes'
import { bookBack } from './goods'

/** The notes of a bill that is cancelled count no more, and have moved nothing. */
export function withdrawNotes(shop: Shop, billId: string): void {
  const bill = bills(shop).get(billId)
  const [challanId] = challanOf(shop, billId, bill)
  for (const { id, noteDate } of issuedCredits(shop, billId)) {
    checkYearOpen(shop, noteDate)
    checkNotTakenOff(shop, id)
    const endNote = () =>
      bookBack(shop, creditNotes(shop.whole).change(id, { status: 'CANCELLED' }), bill)
    if (challanId) staysHome(shop, { challanId, noteId: id }, endNote)
    else endNote()
  }
  for (const { id, noteDate } of issuedDebits(shop, billId)) {
    checkYearOpen(shop, noteDate)
    salesDebitNotes(shop.whole).change(id, { status: 'CANCELLED' })
  }
}
