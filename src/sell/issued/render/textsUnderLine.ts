import { amount } from '../../../devices/print/amount'
import type { LocalBill, LocalBillLine } from '../types'
import { isBillOfSupply } from './billHead'

/** What stands under a line on paper. */
export const textsUnderLine = (line: LocalBillLine, bill: LocalBill): string[] => [
  ...(line.freeQty ? [`+ ${line.freeQty} free`] : []),
  ...(line.priceIncludesTax && !line.isCharge && !isBillOfSupply(bill)
    ? ['Rate includes GST']
    : []),
  // A discount only lowers the taxable value when the invoice records it.
  ...(line.discountPaise > 0 ? [`Less discount ${amount(line.discountPaise)}`] : []),
  ...line.notes,
]
