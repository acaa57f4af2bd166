import type { LineAmounts } from './computeLine'
import { inBaseUnit } from './packUnits'
import { baseQtyMillis, lineSubtotalPaise } from './units'

/** What the pieces of a line are worth at a price for one piece. */
const piecesAt = (qtyMillis: number, factorMillis: number, pricePaise: number): number =>
  lineSubtotalPaise(baseQtyMillis(qtyMillis, factorMillis), pricePaise)

/** MRP as it stands beside a price: of the unit that was sold, such as a box, and not of one of its pieces. */
export const mrpOfUnit = (
  mrpPaise: number | null,
  unitFactor: string | null | undefined,
): number | null => mrpPaise && lineSubtotalPaise(inBaseUnit(1000, unitFactor), mrpPaise)

/** How far a tax-inclusive price lies below MRP. */
export function offMrpPaise(
  mrpPaise: number | null | undefined,
  qtyMillis: number,
  factorMillis: number,
  amounts: LineAmounts,
  priceIncludesTax: boolean,
): number {
  if (!priceIncludesTax || !mrpPaise) return 0
  return Math.max(0, piecesAt(qtyMillis, factorMillis, mrpPaise) - amounts.netPaise)
}

/** How far the buyer pays more than MRP, which the law forbids. */
export function overMrpPaise(
  mrpPaise: number | null | undefined,
  qtyMillis: number,
  factorMillis: number,
  amounts: Pick<LineAmounts, 'netPaise' | 'totalPaise'>,
  priceIncludesTax: boolean,
): number {
  if (!mrpPaise) return 0
  const paid = priceIncludesTax ? amounts.netPaise : amounts.totalPaise
  return Math.max(0, paid - piecesAt(qtyMillis, factorMillis, mrpPaise))
}

export const isBelowMinPrice = (
  netPaise: number,
  qtyMillis: number,
  factorMillis: number,
  minSellingPricePaise: number | null | undefined,
): boolean =>
  minSellingPricePaise != null &&
  minSellingPricePaise > 0 &&
  netPaise < piecesAt(qtyMillis, factorMillis, minSellingPricePaise)

interface Offered {
  netPaise: number
  /** Of the line, of what somebody took off the whole bill. */
  billSharePaise: number
  qtyMillis: number
  factorMillis: number
  minSellingPricePaise: number | null | undefined
  /** The shop's own price for one unit as it is sold, of the item or of a price list. */
  usualPaise: number | null
}

/** Whether somebody went below the lowest price. What the shop itself asks for less is its own decision. */
export function isUndercut({ netPaise, billSharePaise, usualPaise, ...of }: Offered): boolean {
  const { qtyMillis, factorMillis, minSellingPricePaise } = of
  const paid = netPaise - billSharePaise
  const usual = usualPaise === null ? Infinity : lineSubtotalPaise(qtyMillis, usualPaise)
  return paid < usual && isBelowMinPrice(paid, qtyMillis, factorMillis, minSellingPricePaise)
}

export const lineCostPaise = (
  qtyMillis: number,
  factorMillis: number,
  purchasePricePaise: number | null | undefined,
): number | null =>
  purchasePricePaise == null ? null : piecesAt(qtyMillis, factorMillis, purchasePricePaise)
