import { timesOver } from '../../../billing/rounding'
import { qtyToMillis } from '../../../billing/units'
import { amount } from '../../../devices/print/amount'
import type { LocalBill, LocalBillLine } from '../types'
import { isBillOfSupply } from './billHead'

/** What was taken off, as the price above it is told: with GST in it or without. */
function shownDiscount(line: LocalBillLine, { cessPaise }: LocalBill): number {
  const { discountPaise, taxablePaise, totalPaise } = line
  const quantity = qtyToMillis(line.qty)
  if (!line.priceIncludesTax || discountPaise <= 0 || quantity === null) return discountPaise
  const fullPaise = timesOver(quantity, line.unitPricePaise, 1000)
  // A line does not keep its cess, which is in the price as well.
  return cessPaise === 0
    ? fullPaise - totalPaise
    : timesOver(discountPaise, fullPaise, discountPaise + taxablePaise)
}

/** What stands under a line on paper. */
export function textsUnderLine(line: LocalBillLine, bill: LocalBill): string[] {
  const discountPaise = shownDiscount(line, bill)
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
