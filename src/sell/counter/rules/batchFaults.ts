import { qtyToMillis } from '../../../billing/units'
import type { Product } from '../../../store/records/Product'
import { fefoPick, soldFrom, type StockBatch } from '../../bill/rules/fefoPick'
import { expiredPicked } from '../../till/rules/batches'
import type { CartLine } from '../../till/rules/cart'

type Line = Pick<CartLine, 'key' | 'productId' | 'qty' | 'batchId'>
type Items = ReadonlyMap<string, Pick<Product, 'serverId' | 'tracksBatches'>>
type BatchesOf = (productServerId: string | null) => readonly StockBatch[] | undefined

interface BatchFaults {
  /** Lines of which only expired stock is left, or whose own batch has expired. */
  expired: Set<string>
  /** Lines that ask for more than their batch holds. */
  short: Set<string>
}

/** What the phone's copy of the batches says against a cart; nothing against items without one. */
export function batchFaults(
  lines: readonly Line[],
  items: Items,
  batchesOf: BatchesOf,
  now?: number,
): BatchFaults {
  const faults: BatchFaults = { expired: new Set(), short: new Set() }
  /** An item on two lines takes from one batch twice. */
  const asked = new Map<string, number>()
  for (const { key, productId, qty, batchId } of lines) {
    const item = items.get(productId)
    const batches = item?.tracksBatches ? batchesOf(item.serverId) : undefined
    if (!batches) continue
    const isExpired = batchId
      ? expiredPicked(batches, batchId, now)
      : fefoPick(batches, now)?.expired === true
    if (isExpired) faults.expired.add(key)
    const wanted = (asked.get(productId) ?? 0) + (qtyToMillis(qty) ?? 0)
    asked.set(productId, wanted)
    const sold = soldFrom(batches, batchId, now)
    if (sold && wanted > Number(sold.quantityInStock) * 1000) faults.short.add(key)
  }
  return faults
}
