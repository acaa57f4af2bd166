import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { bookedDay, checkYearOpen } from '../books/closedYears'
import { withdrawEway } from '../einvoice/ewayBills'
import { withdrawReport } from '../einvoice/irns'
import { withdrawNotes } from '../notes/withdrawNotes'
import { releaseBill } from '../payments/apply'
import { bills, refuseIssued, type Bill } from './bills'
import { asOneDeed, tellFollowers } from './followers'
import { returnGoods } from './goods'

/** A cancelled bill keeps its number. The goods are back, and money taken for it waits unapplied. */
export const cancelBill: typeof endBill = (...sent) => asOneDeed(() => endBill(...sent))

function endBill(shop: Shop, id: string, cancelReason: string | null): Saved<Bill> {
  const bill = bills(shop).get(id)
  if (bill.status === 'CANCELLED') return bill
  if (bill.status === 'OLD') return refuseIssued(bill)
  checkYearOpen(shop, bookedDay(bill, bill.invoiceDate))
  withdrawReport(shop, id)
  withdrawEway(shop, id)
  // What came back with a note is in stock: only the rest follows.
  withdrawNotes(shop, id)
  returnGoods(shop, bill)
  tellFollowers(shop, bill, 'cancelling')
  releaseBill(shop, id)
  const cancelled = bills(shop).change(id, {
    status: 'CANCELLED',
    cancelReason,
    paidPaise: 0,
    creditedPaise: 0,
    debitedPaise: 0,
    balanceDuePaise: 0,
  })
  tellFollowers(shop, cancelled, 'cancelled')
  return bills(shop).get(id)
}
