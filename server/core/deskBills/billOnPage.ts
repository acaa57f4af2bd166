import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Bill } from '../bills/bills'
import { leftForAdvance, leftOnBill } from '../figures/leftOnBills'
import { onAccountOf } from '../figures/owedInAll'
import { toPayOn, toPayWithoutAdvance } from '../figures/terms'
import { askedBill } from './askedBill'

/** What is to come on a draft once it is issued: its own advance pays a part, and what its customer has paid ahead. */
function leftOnDraft(shop: Shop, bill: Saved<Bill>): number {
  const draft = askedBill(bill)
  const advancePaise = toPayWithoutAdvance(shop, draft) - toPayOn(shop, draft)
  return bill.totalPaise - advancePaise - onAccountOf(shop, draft)
}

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
    balanceDuePaise: status === 'DRAFT' ? leftOnDraft(shop, bill) : leftOnBill(shop, bill),
    forAdvancePaise: leftForAdvance(shop, bill),
  }
}
