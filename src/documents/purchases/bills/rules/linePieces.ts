import { purchaseStockQty } from '#/billing/purchaseLine'
import type { PurchaseBillLine } from '#/documents/purchases/client'

/** How many pieces a line brings, free ones too; null when they are no whole number. */
export function linePieces({
  quantity,
  freeQuantity,
  unitFactor,
}: Pick<PurchaseBillLine, 'quantity' | 'freeQuantity' | 'unitFactor'>): number | null {
  const inStock = purchaseStockQty(quantity, freeQuantity ?? '', unitFactor ?? '1')
  return inStock !== null && /^\d+$/.test(inStock) ? Number(inStock) : null
}
