import { factorMillis } from '#/billing/packUnits'
import { timesOver, timesOverDown } from '#/billing/rounding'
import { qtyToMillis } from '#/billing/units'
import { medicinePaise } from '#/desks/retail/rules/medicinePrice'
import { codedPack } from '#/masters/items/rules/codedPack'
import { unitRatesOf } from '#/masters/items/rules/unitRates'
import { cachedBatches } from '#/masters/stock/batchCache'
import { packSold } from '#/sell/bill/rules/packSold'
import type { Product } from '#/store/records/Product'
import { isGstInPrice } from '#/trade/rules/jewels/isGstInPrice'
import type { CartPricing } from '../rules/cartTotals'

interface Sale {
  batchId?: string | undefined
  /** How many per cent off the MRP were agreed with the customer. */
  pct?: number
  qty?: string | undefined
}

/** From a whole strip on, tablets cost what the strip does: cut from it each may be dearer. */
export function soldAs(item: Product, soldMillis: number) {
  const strip = codedPack(item)
  const millis = strip && factorMillis(strip.factor)
  const ratePaise = unitRatesOf(item).find(({ unit }) => unit === strip?.unit)?.ratePaise
  return millis && ratePaise && soldMillis >= millis
    ? { unit: strip.unit, factorMillis: millis, ratePaise }
    : { unit: null, factorMillis: 1000, ratePaise: item.sellingPricePaise }
}

/** What a medicine costs by its pack and its customer, GST included; undefined where its own price holds. */
export function packPaise(
  item: Product,
  { isPharmacy, supplyBill, inclusiveDefault }: CartPricing,
  { batchId, pct = 0, qty = '1' }: Sale = {},
): number | undefined {
  if (!isPharmacy) return undefined
  const isGstInside = supplyBill || isGstInPrice(item, inclusiveDefault)
  const withGst = (paise: number) =>
    isGstInside ? paise : timesOver(paise, 10_000 + (item.gstRateBps ?? 0), 10_000)
  const batches = item.tracksBatches ? cachedBatches(item.serverId) : undefined
  const millis = qtyToMillis(qty) ?? 0
  const pack = batches ? packSold(item, batches, { batchId, millis }) : {}
  const { ratePaise, ...sold } = soldAs(item, millis)
  const ownPaise = withGst(ratePaise)
  const soldPaise = medicinePaise(item, { ...sold, ownPaise, isGstInside, pack, pct })
  // Rounded up, the tablets of a strip would cost more than what is printed on it.
  const paise = timesOverDown(soldPaise, 1000, sold.factorMillis)
  return paise === withGst(item.sellingPricePaise) ? undefined : paise
}
