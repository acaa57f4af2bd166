import { timesOver } from '#/billing/rounding'
import { qtyToMillis } from '#/billing/units'

interface DiscountedLine {
  qty: string
  unitPricePaise: number
  priceIncludesTax: boolean | null
  /** Without GST. */
  discountPaise: number
  taxablePaise: number
  totalPaise: number
}

/** What was taken off a line, as the price beside it is told: with GST in it or without. */
export function shownDiscount(line: DiscountedLine, billCessPaise: number): number {
  const { discountPaise, taxablePaise, totalPaise } = line
  const quantity = qtyToMillis(line.qty)
  if (!line.priceIncludesTax || discountPaise <= 0 || quantity === null) return discountPaise
  const fullPaise = timesOver(quantity, line.unitPricePaise, 1000)
  // A line does not keep its cess, which is in the price as well.
  return billCessPaise === 0
    ? fullPaise - totalPaise
    : timesOver(discountPaise, fullPaise, discountPaise + taxablePaise)
}
