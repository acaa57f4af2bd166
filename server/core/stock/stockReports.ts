/*
 * Works out four reports for a shop: what left unsold, how long goods have lain there, how fast
 * they sell, and what exceeds its level. Each takes movements or held items, puts a cost on them
 * and gives back rows with money in paise and quantities as text. Until a row is made, quantities
 * stay in thousandths of the item's own unit. A cost is null where it is not known, and then
 * counts as 0 in sums and in sorting.
 */
import { indiaDay } from '#/billing/indiaDay'
import { daysLeft } from '#/masters/stock/rules/daysLeft'
import { STOCK_OUT_NOT_LOSS } from '#/trade/data/reasons'
import type { Shop } from '../../frame/shop'
import type { Days } from '../books/voucher'
import { costsOf } from '../figures/costs'
import { products } from '../items/items'
import { goneUnsold } from './lostGoods'
import { creditOnGoods } from '../purchases/creditOnGoods'
import { IS_SOLD } from './soldMoves'
import { signedMillis, signedQuantity } from './stock'
import { levelsOf } from './stockLevels'
import { costsToday, gstOn, heldItems } from './stockWorth'

const DAY_MS = 86_400_000
const dayBefore = (shop: Shop, days: number): string => indiaDay(shop.db.now() - days * DAY_MS)

/**
 * How many rows had no known cost stands in missingCost. They add 0 to valuePaise, so the value
 * alone does not show that something is lacking.
 */
interface ReasonSum {
  reason: string
  valuePaise: number
  entries: number
  missingCost: number
}

const byValue = (a: { valuePaise: number }, b: { valuePaise: number }): number =>
  b.valuePaise - a.valuePaise

/** What left the shelves without being sold, by reason. Goods that are only elsewhere stand apart. */
export function lossReport(shop: Shop, { from, to }: Partial<Days>) {
  const costOf = costsOf(shop)
  const rows = goneUnsold(shop, {
    from: from ?? dayBefore(shop, 30),
    to: to ?? indiaDay(shop.db.now()),
  })
  const sums = new Map<string, ReasonSum>()
  const lost = new Map<
    string,
    { productId: string; reason: string; millis: number; valuePaise: number }
  >()
  let itcToReviewPaise = 0
  const hasCredit = creditOnGoods(shop)
  for (const { productId, reason, day, millis } of rows) {
    const cost = costOf(productId, day, millis)
    const sum = sums.get(reason) ?? { reason, valuePaise: 0, entries: 0, missingCost: 0 }
    sums.set(reason, {
      reason,
      valuePaise: sum.valuePaise + (cost ?? 0),
      entries: sum.entries + 1,
      missingCost: sum.missingCost + (cost === null ? 1 : 0),
    })
    // From here on only losses count. Goods that are merely elsewhere are in sums already, and add
    // neither to the items nor to the tax credit to look into.
    if (STOCK_OUT_NOT_LOSS.includes(reason)) continue
    const item = products(shop).find(productId)
    if (item && cost !== null && hasCredit(productId, day)) {
      itcToReviewPaise += gstOn(cost, item, millis)
    }
    // An item lost for two reasons makes two rows.
    const key = `${productId} ${reason}`
    const before = lost.get(key)
    lost.set(key, {
      productId,
      reason,
      millis: (before?.millis ?? 0) + millis,
      valuePaise: (before?.valuePaise ?? 0) + (cost ?? 0),
    })
  }
  const all = [...sums.values()].sort(byValue)
  const isLoss = ({ reason }: ReasonSum) => !STOCK_OUT_NOT_LOSS.includes(reason)
  const byReason = all.filter(isLoss)
  return {
    totalValuePaise: byReason.reduce((sum, { valuePaise }) => sum + valuePaise, 0),
    itcToReviewPaise,
    byReason,
    movedOut: all.filter((sum) => !isLoss(sum)).map(({ missingCost: _missingCost, ...sum }) => sum),
    items: [...lost.values()].sort(byValue).map(({ productId, millis, ...row }) => {
      const item = products(shop).find(productId)
      return { ...row, name: item?.name ?? '', unit: item?.unit, quantity: signedQuantity(millis) }
    }),
  }
}

/**
 * Each number is the last age in days that still belongs to its bucket, and the first that fits is
 * taken: 30 days is '0-30', 31 is '31-60', 91 is '90+'. The order must stay rising, and Infinity
 * at the end makes sure that a bucket is found.
 */
const AGES = [
  ['0-30', 30],
  ['31-60', 60],
  ['61-90', 90],
  ['90+', Infinity],
] as const

interface CameIn {
  productId: string
  day: string
  millis: number
}

/** How long goods have been there, if those that came first were sold first. */
export function ageingReport(shop: Shop) {
  const stocked = heldItems(shop)
  const costOf = costsToday(shop, stocked)
  const today = indiaDay(shop.db.now())
  // Movements are netted by item, day and type, so an arrival undone on the same day and under the
  // same type vanishes, while a loss by ADJUSTMENT does not shrink a PURCHASE of that day. The
  // newest day comes first, and grouping keeps that order, on which the walk below depends.
  const arrivals = Map.groupBy(
    shop.rows<CameIn>(
      `SELECT product_id AS productId, moved_on AS day, sum(millis) AS millis FROM stock_moves
       WHERE business_id = :business AND type IN ('OPENING', 'PURCHASE', 'ADJUSTMENT')
       GROUP BY product_id, moved_on, type HAVING sum(millis) > 0 ORDER BY moved_on DESC`,
    ),
    ({ productId }) => productId,
  )
  const bucketOf = (day: string): string => {
    const age = -(daysLeft(day, today) ?? 0)
    return AGES.find(([, most]) => age <= most)![0]
  }
  const items = stocked
    .filter(({ millis }) => millis > 0)
    .map(({ item, millis }) => {
      const held = new Map<string, number>()
      const add = (bucket: string, part: number) => held.set(bucket, (held.get(bucket) ?? 0) + part)
      const came = arrivals.get(item.id) ?? []
      // If the oldest goods were sold first, what is left came last, so the stock is filled from
      // the newest arrival backwards. With 10000 in stock, 4000 that came 5 days ago and 8000 that
      // came 40 days ago, 4000 goes to '0-30' and the other 6000 to '31-60'. Without a known
      // arrival, all of it counts as of today.
      let left = millis
      for (const arrival of came) {
        const part = Math.min(left, arrival.millis)
        if (part > 0) add(bucketOf(arrival.day), part)
        left -= part
      }
      // What came back from customers is as old as the oldest that is known.
      if (left > 0) add(bucketOf(came.at(-1)?.day ?? today), left)
      const buckets = [...held].map(([bucket, part]) => [
        bucket,
        { quantity: signedQuantity(part), valuePaise: costOf(item.id, part) },
      ])
      return {
        productId: item.id,
        name: item.name,
        unit: item.unit,
        buckets: Object.fromEntries(buckets) as Record<
          string,
          { quantity: string; valuePaise: number | null }
        >,
      }
    })
  return {
    buckets: AGES.map(([bucket]) => {
      // An item has an entry only for buckets that hold some of it, so the empty list keeps it out
      // of the count.
      const inBucket = items.flatMap(({ buckets }) => buckets[bucket] ?? [])
      return {
        bucket,
        valuePaise: inBucket.reduce((sum, { valuePaise }) => sum + (valuePaise ?? 0), 0),
        items: inBucket.length,
      }
    }),
    items: items.toSorted(
      (a, b) => (b.buckets['90+']?.valuePaise ?? 0) - (a.buckets['90+']?.valuePaise ?? 0),
    ),
  }
}

/** How fast goods sell, and what lies there unsold. Neither a bill that was cancelled nor what came back was sold. */
export function movementReport(shop: Shop, days: number) {
  const held = heldItems(shop)
  const costOf = costsToday(shop, held)
  const from = dayBefore(shop, days)
  // The inner query nets each item within each document: a bill that was wholly undone comes to 0
  // and drops out, so it cannot pass for the last sale. Sales are stored below zero, hence the
  // minus. A return under its own document counts against sold: 5000 sold and 2000 returned give
  // 3000. Only sold is limited to the days after from; lastSaleAt may be far older.
  const sales = new Map(
    shop
      .rows<{ productId: string; sold: number; lastSaleAt: string | null }>(
        `SELECT product_id AS productId, max(CASE WHEN sold > 0 THEN day END) AS lastSaleAt,
           sum(CASE WHEN day > :from THEN sold ELSE 0 END) AS sold
         FROM (SELECT product_id, max(moved_on) AS day, -sum(millis) AS sold FROM stock_moves
           WHERE business_id = :business AND type IN ('SALE', 'RETURN_IN') AND ${IS_SOLD}
           GROUP BY product_id, document_id HAVING sum(millis) != 0)
         GROUP BY product_id`,
        { from },
      )
      .map((row) => [row.productId, row]),
  )
  // The first arrival decides what is new. An item that first came a year ago and was filled up
  // yesterday can still be dead.
  const since = new Map(
    shop
      .rows<{ productId: string; day: string }>(
        `SELECT product_id AS productId, min(moved_on) AS day FROM stock_moves
         WHERE business_id = :business AND millis > 0 GROUP BY product_id`,
      )
      .map(({ productId, day }) => [productId, day]),
  )
  const dead = held
    .filter(({ item, millis }) => {
      // What came only the other day has had no time to sell.
      const isNew = (since.get(item.id) ?? '') > from
      // When as much came back as was sold in these days, or more, the item counts as unsold.
      return millis > 0 && !isNew && (sales.get(item.id)?.sold ?? 0) <= 0
    })
    .map(({ item, millis }) => ({
      name: item.name,
      unit: item.unit,
      onHand: signedQuantity(millis),
      stockValuePaise: costOf(item.id, millis),
      lastSaleAt: sales.get(item.id)?.lastSaleAt ?? null,
    }))
    .sort((a, b) => (b.stockValuePaise ?? 0) - (a.stockValuePaise ?? 0))
  return {
    deadValuePaise: dead.reduce((sum, { stockValuePaise }) => sum + (stockValuePaise ?? 0), 0),
    dead,
    ranking: held
      .map(({ item, millis }) => ({ item, millis, sold: sales.get(item.id)?.sold ?? 0 }))
      .filter(({ sold }) => sold > 0)
      .sort((a, b) => b.sold - a.sold)
      .map(({ item, millis, sold }) => ({
        name: item.name,
        unit: item.unit,
        soldQty: signedQuantity(sold),
        onHand: signedQuantity(millis),
      })),
  }
}

/** What the shop has more of than it ever wants. */
export function overstockReport(shop: Shop) {
  const costOf = costsToday(shop)
  const levels = new Map(
    levelsOf(shop)
      .list()
      .map(({ id, overstockLevel }) => [id, overstockLevel]),
  )
  const items = heldItems(shop).flatMap(({ item, millis }) => {
    const overstockLevel = levels.get(item.id)
    // A level that cannot be read becomes Infinity, so nothing exceeds it. With 12000 in stock and
    // a level of "10", extra is 2000. A level of "0" is a real level, for the text is not empty:
    // then all that is there is too much.
    const extra = millis - (signedMillis(overstockLevel ?? '') ?? Infinity)
    if (!overstockLevel || extra <= 0) return []
    return {
      name: item.name,
      onHand: signedQuantity(millis),
      overstockLevel,
      extra: signedQuantity(extra),
      extraValuePaise: costOf(item.id, extra),
    }
  })
  return { items: items.sort((a, b) => (b.extraValuePaise ?? 0) - (a.extraValuePaise ?? 0)) }
}
