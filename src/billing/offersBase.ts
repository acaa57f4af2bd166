import { billDiscountAmount } from './billDiscount'
import type { BillDiscount } from './computeInvoiceLines'

/** What a coupon is reckoned on: the lines as they are quoted, less the discount on the whole bill. */
export function offersBase(netPaise: readonly number[], { bps, paise }: BillDiscount): number {
  const sum = netPaise.reduce((all, net) => all + net, 0)
  return sum - billDiscountAmount(sum, bps ?? 0, paise ?? 0)
}
