import { inBaseUnit } from '#/billing/packUnits'
import { millisToQtyString, qtyToMillis } from '#/billing/units'
import type { CreditNote } from '#/documents/sales/client'
import type { BilledLine } from '#/documents/sales/notes/client'
import type { StockReason } from '#/masters/stock/rules/stockReason'

/** Why goods that came back cannot be sold again, as the shop's stock has it. */
const UNFIT: ReadonlyMap<string, StockReason> = new Map([
  ['Damaged', 'DAMAGED'],
  ['Damaged in transit', 'DAMAGED'],
  ['Defect', 'DAMAGED'],
  ['Quality rejected', 'DAMAGED'],
  ['Expired', 'EXPIRED'],
])

/**
 * The stock entry by which what came back leaves the shelf again; null where all of it can be sold. Expired batches are
 * sold to nobody, and wait for their distributor.
 */
export function takeOut(
  { reason: why, lines }: Pick<CreditNote, 'reason' | 'lines'>,
  billed: readonly BilledLine[],
) {
  const reason = UNFIT.get(why)
  if (!reason) return null
  const back = lines.flatMap(({ originalInvoiceLineId, quantity, serialNumbers }) => {
    const sold = billed.find(({ id }) => id === originalInvoiceLineId)
    const millis = inBaseUnit(qtyToMillis(String(quantity)) ?? 0, sold?.unitFactor)
    const waits = reason === 'EXPIRED' && sold?.batchNo
    if (!sold?.productId || millis === 0 || waits) return []
    return { productId: sold.productId, millis, serials: serialNumbers ?? [], batch: sold.batchId }
  })
  // An item stands once in such an entry.
  const items = [...Map.groupBy(back, ({ productId }) => productId)].map(([productId, same]) => ({
    productId,
    quantity: millisToQtyString(same.reduce((sum, { millis }) => sum + millis, 0)),
    serials: same.flatMap(({ serials }) => serials),
    batchId: new Set(same.map(({ batch }) => batch)).size === 1 ? (same[0]?.batch ?? '') : '',
  }))
  return items.length > 0 ? { direction: 'OUT', reason, lines: items } : null
}
