import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import { timesOver } from '#/billing/rounding'
import { type RecordRow, saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { PURCHASES_ON_THE_WAY, valuesOf } from '../books/heads'
import { type Days, FIRST_DAY } from '../books/voucher'
import type { Billed } from '../figures/costs'
import type { PurchaseBill } from './bills'
import { claimsOf } from './credit'
import { costsOfLines, stockMillis } from './takeIn'

/** Nobody waits longer for a van: what is not taken in by then was used up, as a kitchen does without counting it. */
const MOST_DAYS = 30

/** Of what no stock has ever come in, none is kept: such goods are a cost as soon as they are billed. */
const keptOf = (shop: Shop, day: string, itemIds: readonly string[]): ReadonlySet<string> =>
  new Set(
    shop
      .rows<{ id: string }>(
        `SELECT value AS id FROM json_each(:itemIds) WHERE EXISTS (SELECT 1 FROM stock_moves
           WHERE business_id = :business AND product_id = value AND moved_on <= :day AND millis > 0
             AND type IN ('OPENING', 'PURCHASE'))`,
        { itemIds: JSON.stringify(itemIds), day },
      )
      .map(({ id }) => id),
  )

/** What the shop has corrected of its items since a day of each, by a count or by hand. */
const correctedSince = (
  shop: Shop,
  day: string,
  since: ReadonlyMap<string, string>,
): ReadonlyMap<string, number> =>
  new Map(
    shop
      .rows<{ id: string; millis: number }>(
        `SELECT key AS id, sum(millis) AS millis FROM json_each(:since) JOIN stock_moves
           ON business_id = :business AND product_id = key AND moved_on BETWEEN value AND :day
         WHERE stock_moves.type = 'ADJUSTMENT' AND by_owner = 0 AND document_id IS NULL
         GROUP BY key`,
        { since: JSON.stringify(Object.fromEntries(since)), day },
      )
      .map(({ id, millis }) => [id, millis]),
  )

/**
 * The goods on suppliers' bills of some days that were not taken in at the end of another one, by item. What a count has
 * found since is on the shelf: a shop that never takes in would have it twice.
 */
function notTakenIn(shop: Shop, { from, to }: Days, day = to): Map<string, Billed> {
  const goods = new Map<string, Billed>()
  const since = new Map<string, string>()
  const rows = shop.rows<RecordRow>(PURCHASES_ON_THE_WAY, { ...valuesOf({ from, to }), day })
  if (rows.length === 0) return goods
  const claim = claimsOf(shop)
  for (const bill of rows.map((row) => saved<PurchaseBill>(row))) {
    // What a site has ordered is used there.
    if (bill.contractProjectId) continue
    const costs = costsOfLines(bill, claim(bill) === null)
    for (const [at, line] of bill.lines.entries()) {
      const { productId } = line
      if (!productId) continue
      const { millis, paise } = goods.get(productId) ?? { millis: 0, paise: 0 }
      goods.set(productId, { millis: millis + stockMillis(line), paise: paise + costs[at]! })
      const first = since.get(productId)
      if (!first || bill.billDate < first) since.set(productId, bill.billDate)
    }
  }
  for (const [itemId, corrected] of correctedSince(shop, day, since)) {
    const { millis, paise } = goods.get(itemId)!
    const left = Math.min(millis, Math.max(0, millis - corrected))
    if (left === 0) goods.delete(itemId)
    else goods.set(itemId, { millis: left, paise: timesOver(left, paise, millis) })
  }
  return goods
}

function firstDayAwaited(shop: Shop, day: string): string {
  // A report may run until the end of a month that has just begun.
  const today = indiaDay(shop.db.now())
  return addDays(day < today ? day : today, -MOST_DAYS) ?? day
}

/** Those that are still to come. */
export function goodsOnTheWay(shop: Shop, day: string): ReadonlyMap<string, Billed> {
  const goods = notTakenIn(shop, { from: firstDayAwaited(shop, day), to: day })
  const kept = keptOf(shop, day, [...goods.keys()])
  return new Map([...goods].filter(([itemId]) => kept.has(itemId)))
}

/** Those that nobody waits for any more: they came, and were sold or used. */
export const goodsForgotten = (shop: Shop, day: string): ReadonlyMap<string, Billed> =>
  notTakenIn(shop, { from: FIRST_DAY, to: addDays(firstDayAwaited(shop, day), -1) ?? day }, day)

/** All of them. */
export const goodsNotTakenIn = (shop: Shop, day: string): ReadonlyMap<string, Billed> =>
  notTakenIn(shop, { from: FIRST_DAY, to: day })
