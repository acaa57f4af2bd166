import { amount } from '#/devices/print/amount'
import type { LocalBill, LocalBillLine } from '../types'
import { shownDiscount } from '../rules/shownDiscount'
import { isBillOfSupply } from './billHead'

/** What stands under a line on paper. */
export function textsUnderLine(line: LocalBillLine, bill: LocalBill): string[] {
  const discountPaise = shownDiscount(line, bill.cessPaise)
  return [
    ...(line.freeQty ? [`+ ${line.freeQty} free`] : []),
    ...(line.priceIncludesTax && !line.isCharge && !isBillOfSupply(bill)
      ? ['Rate includes GST']
      : []),
    // A discount only lowers the taxable value when the invoice records it.
    ...(discountPaise > 0 ? [`Less discount ${amount(discountPaise)}`] : []),
    ...line.notes,
  ]
}
