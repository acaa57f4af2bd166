import { timesOver } from '#/billing/rounding'
import { medicinePaise } from '#/desks/retail/rules/medicinePrice'
import { cachedBatches } from '#/masters/stock/batchCache'
import { soldFrom } from '#/sell/bill/rules/fefoPick'
import type { Product } from '#/store/records/Product'
import { isGstInPrice } from '#/trade/rules/jewels/isGstInPrice'
import type { CartPricing } from '../rules/cartTotals'

interface Sale {
  batchId?: string | undefined
  /** How many per cent off the MRP were agreed with the customer. */
  pct?: number
}

/** What a medicine costs by its pack and its customer, GST included; undefined where its own price holds. */
export function packPaise(
  item: Product,
  { isPharmacy, supplyBill, inclusiveDefault }: CartPricing,
  { batchId, pct = 0 }: Sale = {},
): number | undefined {
  if (!isPharmacy) return undefined
  const isGstInside = supplyBill || isGstInPrice(item, inclusiveDefault)
  const { sellingPricePaise: paise, gstRateBps } = item
  const ownPaise = isGstInside ? paise : timesOver(paise, 10_000 + (gstRateBps ?? 0), 10_000)
  const batches = item.tracksBatches ? cachedBatches(item.serverId) : undefined
  const pack = (batches && soldFrom(batches, batchId)) ?? {}
  const sold = { ownPaise, isGstInside, unit: null, factorMillis: 1000, pack, pct }
  const costsPaise = medicinePaise(item, sold)
  return costsPaise === ownPaise ? undefined : costsPaise
}
