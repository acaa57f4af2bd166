import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import { type RecordRow, saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { PURCHASES_ON_THE_WAY, valuesOf } from '../books/heads'
import type { PurchaseBill } from './bills'
import { claimsOf } from './credit'
import { costsOfLines } from './takeIn'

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

/** What goods have cost that are on a supplier's bill and were not taken in at the end of a day, by item. */
export function goodsOnTheWay(shop: Shop, day: string): ReadonlyMap<string, number> {
  const costs = new Map<string, number>()
  // A report may run until the end of a month that has just begun.
  const today = indiaDay(shop.db.now())
  const since = addDays(day < today ? day : today, -MOST_DAYS)
  const rows = shop.rows<RecordRow>(PURCHASES_ON_THE_WAY, valuesOf({ from: since ?? day, to: day }))
  if (rows.length === 0) return costs
  const claim = claimsOf(shop)
  for (const bill of rows.map((row) => saved<PurchaseBill>(row))) {
    // What a site has ordered is used there.
    if (bill.contractProjectId) continue
    const paise = costsOfLines(bill, claim(bill) === null)
    for (const [at, { productId }] of bill.lines.entries()) {
      if (productId) costs.set(productId, (costs.get(productId) ?? 0) + paise[at]!)
    }
  }
  const kept = keptOf(shop, day, [...costs.keys()])
  return new Map([...costs].filter(([itemId]) => kept.has(itemId)))
}
