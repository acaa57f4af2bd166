import { rupeesToPaise } from '#/billing/units'
import {
  type HeldRate,
  type JewelEstimate,
  jewelLineEstimate,
  type RateBoard,
} from '#/trade/rules/jewels/jewelLine'
import { unitRatesOf } from '#/masters/items/rules/unitRates'
import type { BillRow } from '../draft/BillDraft'

/** What the catalogue asks for one unit, as it is sold. Goods whose price was never set have a 0 there. */
export function cataloguePriceOf({ product, service, unit }: BillRow): number | null {
  if (!product) return service?.sellingPricePaise ?? null
  const rate = unit === null ? null : unitRatesOf(product).find((one) => one.unit === unit)
  return (rate?.ratePaise ?? product.sellingPricePaise) || null
}

export const jewelOf = (
  row: BillRow,
  board: RateBoard | null,
  held: readonly HeldRate[],
): JewelEstimate | null =>
  row.product &&
  jewelLineEstimate(row.product.tradeFields, row.tradeFields, row.product.unit, board, held)

/** Null for a line without a price. */
export function priceOf(row: BillRow, jewel: JewelEstimate | null): number | null {
  if (jewel) {
    // The board has moved on since the bill was made; a line that nobody touched has not.
    if (row.stored) return row.stored.pricePaise
    return jewel.ok ? jewel.price.unitPricePaise : null
  }
  return row.price === '' ? cataloguePriceOf(row) : rupeesToPaise(row.price)
}
