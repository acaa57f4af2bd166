import { addDays, dayPlus } from '#/billing/lawDays'
import { timesOver } from '#/billing/rounding'
import type { Shop } from '../../frame/shop'
import { closedYears } from '../books/closedYears'
import { FIRST_DAY } from '../books/voucher'
import { daysOfYear } from '../books/years'
import { type Product, products } from '../items/items'
import { fiscalYearOf } from '../documents/numbers'

/** The goods of an item that were in hand once all of a day had come, and what they were worth. */
export interface Average {
  day: string
  millis: number
  /** Null for goods of a closed year of which nobody ever said what they cost. */
  paise: number | null
}

/** Goods that lie elsewhere and are still the shop's, by item, at the end of a day. */
type Elsewhere = (shop: Shop) => (day: string) => ReadonlyMap<string, number>

const ELSEWHERE: Elsewhere[] = []

export const countAsInHand = (elsewhere: Elsewhere): void => void ELSEWHERE.push(elsewhere)

export function elsewhereOf(shop: Shop): (day: string) => ReadonlyMap<string, number> {
  const [first, ...others] = ELSEWHERE.map((elsewhere) => elsewhere(shop))
  if (!first || others.length === 0) return first ?? (() => new Map())
  return (day) => {
    const all = new Map(first(day))
    for (const [itemId, millis] of others.flatMap((other) => [...other(day)])) {
      all.set(itemId, (all.get(itemId) ?? 0) + millis)
    }
    return all
  }
}

/** The day from which the averages of an item have changed, by item. */
export type Changed = ReadonlyMap<string, string>

/**
 * Works out anew what has been made of such goods, on the first day from `from` on where that comes to something else.
 * Tells that day, or null once there is none.
 */
type Follow = (shop: Shop, changed: Changed, from: string) => string | null

let followMade: Follow = () => null

export const followAverages = (follow: Follow): void => void (followMade = follow)

/** For what changes the goods in hand without moving stock. */
export const renewFrom = (shop: Shop, itemId: string, day: string): void =>
  void shop.run(
    `INSERT INTO stock_averages_due VALUES (:business, :itemId, :day)
       ON CONFLICT DO UPDATE SET day = min(day, excluded.day)`,
    { itemId, day },
  )

/** For a year that is opened again: while it was closed, nothing that changed goods moved its averages. */
export const renewAllFrom = (shop: Shop, day: string): void =>
  void shop.run(
    `INSERT INTO stock_averages_due
     SELECT :business, product_id, :day FROM stock_moves
     WHERE business_id = :business AND moved_on >= :day GROUP BY product_id
       ON CONFLICT DO UPDATE SET day = min(day, excluded.day)`,
    { day },
  )

interface Came {
  day: string
  millis: number
  paise: number
  /** On the shelf at the end of the day before. */
  before: number
}

const SAVE = `INSERT OR REPLACE INTO stock_averages (business_id, item_id, day, millis, paise)
  VALUES (:business, :itemId, :day, :millis, :paise)`

/** As they have been worked out so far. */
export const lastAverage = (shop: Shop, itemId: string, before: string): Average | undefined =>
  shop.row<Average>(
    `SELECT day, millis, paise FROM stock_averages
     WHERE business_id = :business AND item_id = :itemId AND day < :before
     ORDER BY day DESC LIMIT 1`,
    { itemId, before },
  )

/** What the first of an item that came at a price have cost. */
export const firstAverage = (shop: Shop, itemId: string): Average | undefined =>
  shop.row<Average>(
    `SELECT day, millis, paise FROM stock_averages
     WHERE business_id = :business AND item_id = :itemId AND paise IS NOT NULL
     ORDER BY day LIMIT 1`,
    { itemId },
  )

export const worthOf = (average: Average | undefined, millis: number): number | null =>
  average && average.paise !== null ? timesOver(millis, average.paise, average.millis) : null

/** What nothing has an average of costs the price of its item, such as pieces that were found on a shelf. */
export const priceOf = (item: Pick<Product, 'purchasePricePaise'> | null): Average => ({
  day: '',
  millis: 1000,
  paise: item?.purchasePricePaise ?? null,
})

export const atPrice = (shop: Shop, itemId: string): Average => priceOf(products(shop).find(itemId))

interface Terms {
  isClosed: (day: string) => boolean
  elsewhere: (day: string) => ReadonlyMap<string, number>
}

function renewItem(
  shop: Shop,
  { itemId, day: from }: { itemId: string; day: string },
  { isClosed, elsewhere }: Terms,
): void {
  const days = shop.rows<{ day: string }>(
    `SELECT day FROM stock_averages
     WHERE business_id = :business AND item_id = :itemId AND day >= :from`,
    { itemId, from },
  )
  for (const { day } of days) {
    if (isClosed(day)) continue
    shop.run(
      'DELETE FROM stock_averages WHERE business_id = :business AND item_id = :itemId AND day = :day',
      { itemId, day },
    )
  }
  const arrivals = shop.rows<Came>(
    `SELECT moved_on AS day, sum(millis) AS millis, sum(cost_paise) AS paise,
       (SELECT coalesce(sum(millis), 0) FROM stock_moves AS earlier
        WHERE earlier.business_id = :business AND earlier.product_id = :itemId
          AND earlier.moved_on < came.moved_on) AS before
     FROM stock_moves AS came
     WHERE business_id = :business AND product_id = :itemId AND cost_paise IS NOT NULL
       AND moved_on >= :from
     GROUP BY moved_on ORDER BY moved_on`,
    { itemId, from },
  )
  for (const came of arrivals) {
    if (isClosed(came.day)) continue
    const away = elsewhere(addDays(came.day, -1) ?? came.day).get(itemId) ?? 0
    const inHand = Math.max(0, came.before + away)
    const millis = inHand + came.millis
    const before =
      inHand > 0 ? (lastAverage(shop, itemId, came.day) ?? atPrice(shop, itemId)) : undefined
    const paise = (worthOf(before, inHand) ?? 0) + came.paise
    // More may go back to a supplier, at its old price, than the rest was worth: that one keeps its average.
    if (millis > 0 && paise >= 0) shop.run(SAVE, { itemId, day: came.day, millis, paise })
  }
}

function takeDue(shop: Shop): { itemId: string; day: string }[] {
  const due = shop.rows<{ itemId: string; day: string }>(
    'SELECT item_id AS itemId, day FROM stock_averages_due WHERE business_id = :business',
  )
  if (due.length > 0) shop.run('DELETE FROM stock_averages_due WHERE business_id = :business')
  return due
}

/** Goods that are packed anew and unpacked on one day cost what the others do: each turn comes nearer to it. */
const MOST_TURNS = 20

/** Works out what has changed since they were asked last. A closed year keeps the averages with which it was closed. */
function renewAverages(shop: Shop): void {
  if (!shop.row('SELECT 1 FROM stock_averages_due WHERE business_id = :business LIMIT 1')) return
  const lastClosed = closedYears(shop).at(-1)?.label ?? ''
  const terms: Terms = {
    isClosed: (day) => fiscalYearOf(day) <= lastClosed,
    elsewhere: elsewhereOf(shop),
  }
  shop.db.transaction(() => {
    const changed = new Map<string, string>()
    const closed = daysOfYear(lastClosed)
    let from = closed ? dayPlus(closed.to, 1) : FIRST_DAY
    let turns = 0
    for (let due = takeDue(shop); due.length > 0; due = takeDue(shop)) {
      for (const one of due) {
        renewItem(shop, one, terms)
        const since = changed.get(one.itemId)
        if (!since || one.day < since) changed.set(one.itemId, one.day)
      }
      const day = followMade(shop, changed, from)
      if (!day) continue
      turns = day === from ? turns + 1 : 0
      from = turns < MOST_TURNS ? day : dayPlus(day, 1)
    }
  })
}

/** Every average of the shop by item, the oldest first. */
export function averagesOf(shop: Shop): Map<string, Average[]> {
  renewAverages(shop)
  const rows = shop.rows<Average & { itemId: string }>(
    `SELECT item_id AS itemId, day, millis, paise FROM stock_averages
     WHERE business_id = :business ORDER BY item_id, day`,
  )
  return Map.groupBy(rows, ({ itemId }) => itemId)
}

export function averageOn(shop: Shop, itemId: string, day: string): Average | undefined {
  renewAverages(shop)
  return lastAverage(shop, itemId, addDays(day, 1) ?? day)
}

/**
 * Keeps what the goods of a year are worth when it is closed. Those that came without any price, and those that were
 * sold before any came, take the one that their item has by now, or none: what somebody types later is for the years
 * that are open.
 */
export function keepAverages(shop: Shop, lastDay: string): void {
  renewAverages(shop)
  shop.run(
    `INSERT INTO stock_averages (business_id, item_id, day, millis, paise)
     SELECT :business, item_id, first_day, 1000,
       (SELECT json_extract(data, '$.purchasePricePaise') FROM records
        WHERE business_id = :business AND kind = 'product' AND id = moved.item_id)
     FROM (SELECT product_id AS item_id, min(moved_on) AS first_day FROM stock_moves
       WHERE business_id = :business AND moved_on <= :lastDay GROUP BY product_id) AS moved
     WHERE NOT EXISTS (SELECT 1 FROM stock_averages AS known
       WHERE known.business_id = :business AND known.item_id = moved.item_id
         AND known.day <= first_day)`,
    { lastDay },
  )
}

/** Goods in hand of an item at the end of a day, and what they are worth. */
export function heldOn(shop: Shop, itemId: string, day: string): { millis: number; paise: number } {
  const { millis } = shop.row<{ millis: number }>(
    `SELECT coalesce(sum(millis), 0) AS millis FROM stock_moves
     WHERE business_id = :business AND product_id = :itemId AND moved_on <= :day`,
    { itemId, day },
  )!
  const inHand = Math.max(0, millis + (elsewhereOf(shop)(day).get(itemId) ?? 0))
  return { millis: inHand, paise: worthOf(averageOn(shop, itemId, day), inHand) ?? 0 }
}

/** Two items become one: where closed years begin and end, their stock goes on being worth what it was. */
export function joinAverages(shop: Shop, keptId: string, goneId: string): void {
  const ends = closedYears(shop).flatMap(({ label }) => {
    const days = daysOfYear(label)
    return days ? [addDays(days.from, -1) ?? days.from, days.to] : []
  })
  const together = [...new Set(ends)].map((day) => {
    const [kept, gone] = [heldOn(shop, keptId, day), heldOn(shop, goneId, day)]
    return { day, millis: kept.millis + gone.millis, paise: kept.paise + gone.paise }
  })
  shop.run('DELETE FROM stock_averages WHERE business_id = :business AND item_id = :goneId', {
    goneId,
  })
  for (const one of together) if (one.millis > 0) shop.run(SAVE, { itemId: keptId, ...one })
}
