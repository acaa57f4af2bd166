import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Bill } from '../bills/bills'
import { leftForAdvance, leftOnBill } from '../figures/leftOnBills'

/**
 * The bill of a record, as its page tells of it: what is still to come on it, and what an advance that waits can pay.
 * Nobody owes anything on a draft; the customer asks for it all the same.
 */
export function billOnPage(shop: Shop, bill: Saved<Bill>) {
  const { id, status, invoiceNumber, totalPaise } = bill
  return {
    id,
    status,
    invoiceNumber,
    totalPaise,
    balanceDuePaise: status === 'DRAFT' ? totalPaise : leftOnBill(shop, bill),
    forAdvancePaise: leftForAdvance(shop, bill),
  }
}
