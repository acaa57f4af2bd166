import { purchaseStockQty } from '#/billing/purchaseLine'
import type { UnitFacts } from '#/sell/bill/pickers/serials/UnitFacts'
import type { SerialLine } from '#/documents/purchases/client'
import { unitFactsFor } from '#/documents/purchases/rules/unitFacts'
import type { PricedPurchaseRow } from './priceRow'

/** The pieces that a row brings, free ones too; null when they are no whole number. */
export function piecesOf({ row, free, pack }: PricedPurchaseRow): number | null {
  const inStock = purchaseStockQty(row.qty, free, pack?.factor)
  return inStock !== null && /^\d+$/.test(inStock) ? Number(inStock) : null
}

export const tracksSerials = ({ row }: PricedPurchaseRow): boolean =>
  row.product?.tracksSerials ?? false

/** The first row of which a piece has no number, or a number no piece. */
export const missesSerials = (rows: readonly PricedPurchaseRow[]): PricedPurchaseRow | undefined =>
  rows.find((row) => tracksSerials(row) && row.row.serials.length !== piecesOf(row))

export const serialLines = (rows: readonly PricedPurchaseRow[], facts: UnitFacts): SerialLine[] =>
  rows.flatMap((priced, at) => {
    const { serials } = priced.row
    return tracksSerials(priced)
      ? [{ lineNumber: at + 1, serials, details: unitFactsFor(serials, facts) }]
      : []
  })
