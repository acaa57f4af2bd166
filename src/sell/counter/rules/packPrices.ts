import { timesOver } from '#/billing/rounding'
import { medicinePaise } from '#/desks/retail/rules/medicinePrice'
import { soldFrom, type StockBatch } from '#/sell/bill/rules/fefoPick'
import type { CartLine } from '#/sell/till/rules/cart'
import type { CartPricing } from '#/sell/till/rules/cartTotals'
import type { Product } from '#/store/records/Product'
import { isGstInPrice } from '#/trade/rules/jewels/isGstInPrice'

interface Known {
  pricing: Pick<CartPricing, 'supplyBill' | 'inclusiveDefault'>
  batchesOf: (productServerId: string | null) => readonly StockBatch[] | undefined
  /** How many per cent off the MRP were agreed with the customer. */
  pct: number
}

/** What a line's medicine costs by its pack and its customer; null where it is the item's own price. */
export function packPriceOf(
  { unitPricePaise, batchId }: CartLine,
  item: Product | undefined,
  { pricing: { supplyBill, inclusiveDefault }, batchesOf, pct }: Known,
): number | null {
  if (!item || unitPricePaise !== undefined) return null
  const isGstInside = supplyBill || isGstInPrice(item, inclusiveDefault)
  const { sellingPricePaise: paise, gstRateBps } = item
  const ownPaise = isGstInside ? paise : timesOver(paise, 10_000 + (gstRateBps ?? 0), 10_000)
  const batches = item.tracksBatches ? batchesOf(item.serverId) : undefined
  const pack = (batches && soldFrom(batches, batchId)) ?? {}
  const sold = { ownPaise, isGstInside, unit: null, factorMillis: 1000, pack, pct }
  const costsPaise = medicinePaise(item, sold)
  return costsPaise === ownPaise ? null : costsPaise
}
