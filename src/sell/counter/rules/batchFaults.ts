import { qtyToMillis } from '#/billing/units'
import type { Product } from '#/store/records/Product'
import { fefoPick, soldFrom, type StockBatch } from '#/sell/bill/rules/fefoPick'
import { expiredPicked } from '#/sell/till/rules/batches'
import { stockRuleFor } from '#/masters/stock/rules/stockRule'
import type { CartLine } from '#/sell/till/rules/cart'
import type { ShelfRules } from './moreThanShelf'

type Line = Pick<CartLine, 'key' | 'productId' | 'qty' | 'batchId'>
type Items = ReadonlyMap<
  string,
  Pick<Product, 'serverId' | 'tracksBatches' | 'negativeStockPolicy'> &
    Partial<Pick<Product, 'tracksSerials'>>
>
type BatchesOf = (productServerId: string | null) => readonly StockBatch[] | undefined

interface BatchFaults {
  /** Lines of which only expired stock is left, or whose own batch has expired. */
  expired: Set<string>
  /** Lines that ask for more than their batch holds, where no more is sold than there is. */
  short: Set<string>
  /** Those where it is said, and sold all the same. */
  warned: Set<string>
}

interface BatchTerms {
  now?: number
  /** What came in on this phone, in thousandths: the server has put it in no batch yet. */
  waiting?: ReadonlyMap<string, number> | undefined
}

/** What the phone's copy of the batches says against a cart; nothing against items without one. */
export function batchFaults(
  lines: readonly Line[],
  items: Items,
  batchesOf: BatchesOf,
  { shopRule, trade, now, waiting }: ShelfRules & BatchTerms = {},
): BatchFaults {
  const faults: BatchFaults = { expired: new Set(), short: new Set(), warned: new Set() }
  /** An item on two lines takes from one batch twice. */
  const asked = new Map<string, number>()
  for (const { key, productId, qty, batchId } of lines) {
    const item = items.get(productId)
    const batches = item?.tracksBatches ? batchesOf(item.serverId) : undefined
    if (!item || !batches) continue
    const isExpired = batchId
      ? expiredPicked(batches, batchId, now)
      : fefoPick(batches, now)?.expired === true
    if (isExpired) faults.expired.add(key)
    const wanted = (asked.get(productId) ?? 0) + (qtyToMillis(qty) ?? 0)
    asked.set(productId, wanted)
    const sold = soldFrom(batches, batchId, now)
    const cameIn = Math.max(0, waiting?.get(item.serverId ?? '') ?? 0)
    if (!sold || wanted <= Number(sold.quantityInStock) * 1000 + cameIn) continue
    const { negativeStockPolicy: itemRule, tracksSerials } = item
    const rule = stockRuleFor({ itemRule, shopRule, trade, tracksSerials })
    if (rule === 'BLOCK') faults.short.add(key)
    if (rule === 'WARN') faults.warned.add(key)
  }
  return faults
}
