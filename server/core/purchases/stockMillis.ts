import { purchaseStockQty } from '#/billing/purchaseLine'
import { qtyToMillis } from '#/billing/units'
import { refuse } from '../../frame/refusal'
import type { PurchaseLine } from './bills'

/** In thousandths of the item's own unit, free goods too; null where the pack comes to no quantity. */
export function packMillis({ quantity, freeQuantity, unitFactor }: PurchaseLine): number | null {
  const qty = purchaseStockQty(quantity, freeQuantity ?? '', unitFactor ?? '1')
  return (qty && qtyToMillis(qty)) || null
}

export const stockMillis = (line: PurchaseLine): number =>
  packMillis(line) ?? refuse(422, 'BAD_PACK', 'That pack size comes to no quantity.')
