import { indiaDay, startOfDay } from '#/billing/indiaDay'
import { timesOver } from '#/billing/rounding'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { closedYearOf, countsStockAsBefore, isYearClosed } from '../books/closedYears'
import type { Days } from '../books/voucher'
import { editedAt } from '../changes/edits'
import { checkTotal } from '../documents/checkTotal'
import { type Product, products } from '../items/items'
import { SCRAP } from '../stock/ownScrap'
import { knownSince, MADE_HERE } from '../stock/ownSweets'
import type { StockMove } from '../stock/stock'
import {
  atPrice,
  type Average,
  averageOn,
  averagesOf,
  elsewhereOf,
  priceOf,
  worthOf,
} from './averages'

/** What goods cost without the tax that is claimed back; null where nobody ever said. */
export type CostOf = (productId: string, day: string, millis: number) => number | null

export type ToBring = Omit<StockMove, 'costPaise' | 'byOwner'>

/**
 * What the owner brings in without a bill, at the purchase price that its item has. That is kept with it: a price
 * that changes later says nothing of what was paid then.
 * @param paidPaise what these very goods have cost, where the shop knows
 */
export function broughtIn(shop: Shop, move: ToBring, paidPaise: number | null = null): StockMove {
  const { productId, millis, movedOn } = move
  const price = products(shop).get(productId).purchasePricePaise ?? null
  const costPaise =
    price === null
      ? worthOf(averageOn(shop, productId, movedOn), millis)
      : timesOver(millis, price, 1000)
  return { ...move, byOwner: 1, costPaise: paidPaise ?? costPaise }
}

/** Stock from before the shop kept its books here. */
export const openingStock = (
  shop: Shop,
  move: Omit<ToBring, 'type'>,
  paidPaise?: number | null,
): StockMove => broughtIn(shop, { ...move, type: 'OPENING' }, paidPaise)

interface Priced {
  /** What so many thousandths cost. */
  paise: number
  millis: number
}

interface Brought {
  id: string
  movedOn: string
  movedAt: string
  millis: number
  costPaise: number | null
}

/** What a closed year was closed with stays. Null is a price that nobody knows any more. */
function price(shop: Shop, moves: readonly Brought[], told: Priced | null): void {
  for (const move of moves) {
    if (isYearClosed(shop, move.movedOn)) continue
    const costPaise = told && timesOver(move.millis, told.paise, told.millis)
    checkTotal(costPaise ?? 0)
    shop.run(
      'UPDATE stock_moves SET cost_paise = :costPaise WHERE business_id = :business AND id = :id',
      { id: move.id, costPaise },
    )
  }
}

const byOwner = (shop: Shop, productId: string): Brought[] =>
  shop.rows<Brought>(
    `SELECT id, moved_on AS movedOn, moved_at AS movedAt, millis, cost_paise AS costPaise
     FROM stock_moves WHERE business_id = :business AND product_id = :productId AND by_owner = 1
       AND (cost_paise IS NOT NULL OR millis > 0 OR type = 'OPENING' OR reason = 'ON_CHALLAN')
     ORDER BY moved_at`,
    { productId },
  )

/** What came in while nobody knew its price takes the first one that is told. */
export const priceUnpriced = (shop: Shop, productId: string, told: Priced): void =>
  price(
    shop,
    byOwner(shop, productId).filter(({ costPaise }) => costPaise === null),
    told,
  )

/** What was taken back of it may have been rounded the other way. */
const broughtAt = (shop: Shop, productId: string, { paise, millis }: Priced): Brought[] =>
  byOwner(shop, productId).filter(
    (move) =>
      move.costPaise !== null &&
      Math.abs(move.costPaise - timesOver(move.millis, paise, millis)) <= 1,
  )

/** What an item was sold for next after some moment, or else last before it; tax left out. */
const soldFor = (shop: Shop, productId: string, at: string): Priced | undefined =>
  shop.row<Priced>(
    `SELECT sum(line.value ->> 'taxableAmountPaise') AS paise,
       1000 * sum((line.value ->> 'quantity') * coalesce(line.value ->> 'unitFactor', 1)) AS millis
     FROM records, json_each(data, '$.lines') AS line
     WHERE business_id = :business AND kind = 'invoice' AND line.value ->> 'productId' = :productId
       AND records.id = (SELECT document_id FROM stock_moves
         WHERE business_id = :business AND product_id = :productId AND type = 'SALE' AND millis < 0
         ORDER BY moved_at < :at, abs(julianday(moved_at) - julianday(:at)) LIMIT 1)
     HAVING paise > 0 AND millis > 0`,
    { productId, at },
  )

/** Of what moves from now on nothing happened yesterday. */
export const startOfToday = (shop: Shop): string =>
  new Date(startOfDay(indiaDay(shop.madeAt()))).toISOString()

/** What came today, where nothing of the item was sold since. */
function unsoldToday(shop: Shop, productId: string, brought: readonly Brought[]): Brought[] {
  const midnight = startOfToday(shop)
  const today = brought.filter(({ movedAt }) => movedAt >= midnight)
  if (today.length === 0) return today
  const { soldAt } = shop.row<{ soldAt: string | null }>(
    `SELECT max(moved_at) AS soldAt FROM stock_moves
     WHERE business_id = :business AND product_id = :productId AND type = 'SALE'`,
    { productId },
  )!
  return today.filter(({ movedAt }) => !soldAt || movedAt > soldAt)
}

const rateOf = ({ paise, millis }: Priced): number => paise / millis

/**
 * What the owner brought in at a purchase price that was typed wrong costs what the right one says. Nothing else could
 * put its worth right, nor the profit on it.
 * - So does what came today and is not sold yet.
 * - Later a price was wrong that is more than the goods were sold for, and at least twice the right one; or a fifth of
 *   that or less, though they were sold for more. Flowers do cost six times as much for a festival, and a sixth after it,
 *   but are sold for what fits.
 */
export function priceTypedWrong(shop: Shop, productId: string, before: Priced, now: Priced): void {
  // In another unit the same goods have another price.
  const since = editedAt(shop, productId, 'unit') ?? ''
  const brought = broughtAt(shop, productId, before).filter(({ movedAt }) => movedAt >= since)
  const unsold = unsoldToday(shop, productId, brought)
  price(shop, unsold, now)
  const [first, ...others] = brought.slice(0, brought.length - unsold.length)
  const [was, is] = [rateOf(before), rateOf(now)]
  if (!first || (was < 2 * is && is < 5 * was)) return
  const sold = soldFor(shop, productId, first.movedAt)
  const wasRight = sold && (was > is ? rateOf(sold) >= was : rateOf(sold) <= is)
  if (!wasRight) price(shop, [first, ...others], now)
}

/** The same where a bill had told the price, and was taken back: without another one nobody knows it any more. */
export function forgetPrices(shop: Shop, billId: string): void {
  const told = shop.rows<Priced & { productId: string }>(
    `SELECT product_id AS productId, millis, cost_paise AS paise FROM stock_moves
     WHERE business_id = :business AND document_id = :billId AND type = 'PURCHASE'
       AND millis > 0 AND cost_paise > 0`,
    { billId },
  )
  for (const { productId, ...before } of told) {
    const paise = products(shop).get(productId).purchasePricePaise
    const other = paise
      ? { paise, millis: 1000 }
      : shop.row<Priced>(
          `SELECT sum(millis) AS millis, sum(cost_paise) AS paise FROM stock_moves
           WHERE business_id = :business AND product_id = :productId AND type = 'PURCHASE'
             AND document_id IS NOT :billId
           GROUP BY +document_id HAVING sum(millis) > 0 AND sum(cost_paise) > 0
           ORDER BY min(moved_on) LIMIT 1`,
          { productId, billId },
        )
    if (other) priceTypedWrong(shop, productId, before, other)
    else price(shop, broughtAt(shop, productId, before), null)
  }
}

/** By item and day; an average is the same object as long as it holds. Items at hand are not read again. */
function averageFinder(shop: Shop, items: readonly Saved<Product>[]) {
  const averages = averagesOf(shop)
  const own = new Map(items.map((item) => [item.id, priceOf(item)]))
  return (productId: string, day: string): Average => {
    const average = averages.get(productId)?.findLast((one) => one.day <= day) ?? own.get(productId)
    if (average) return average
    const price = atPrice(shop, productId)
    own.set(productId, price)
    return price
  }
}

/**
 * The moving average of the goods in hand: on a day, what comes counts before what leaves, and what leaves takes
 * its share of their worth along. Goods that never came in at a price cost the one that their item has.
 */
export function costsOf(shop: Shop, items: readonly Saved<Product>[] = []): CostOf {
  const averageOf = averageFinder(shop, items)
  return (productId, day, millis) => worthOf(averageOf(productId, day), millis)
}

/**
 * The same for sales that are asked for one after the other, and added up: each costs what the rest is worth less
 * for it. Rounded by itself, a soap that costs ₹6.666 would miss rupees after a month of single soaps.
 */
export function costsInTurn(shop: Shop): CostOf {
  const averageOf = averageFinder(shop, [])
  const left = new Map<Average, number>()
  return (productId, day, millis) => {
    const average = averageOf(productId, day)
    const before = left.get(average) ?? average.millis
    left.set(average, before - millis)
    const [was, is] = [worthOf(average, before), worthOf(average, before - millis)]
    return was === null || is === null ? null : was - is
  }
}

/** Goods that the shop owns and are no items of its own, such as the old gold that it took. */
interface HeldBesides {
  /** What those in hand at the end of a day have cost. */
  held: (shop: Shop, day: string) => number
  /** The cost of what the owner took out of them on these days, to make something else of it. */
  takenOut?: (shop: Shop, days: Days) => number
}

const HELD_BESIDES: HeldBesides[] = []

export const keepAtCost = (besides: HeldBesides): void => void HELD_BESIDES.push(besides)

interface StockAtCost {
  heldPaise: number
  /** Goods that were sold before they came: the shop still has to buy them. */
  soldAheadPaise: number
}

/**
 * Which items the shop still has to pay for once it has sold more of them than there were: those that it buys with
 * bills that name them, and what the owner had taken out, as a ring on approval. Milk from farmers, a dish from the
 * kitchen or goods of a bill without items cost something by themselves. What comes after a year was closed changes
 * nothing in it.
 */
export function owedFor(
  shop: Shop,
  productIds: readonly string[],
  day: string,
): ReadonlySet<string> {
  if (productIds.length === 0) return new Set()
  const isKnown = '(:closedAt IS NULL OR moved_on <= :day OR moved_at <= :closedAt)'
  const rows = shop.rows<{ productId: string }>(
    `SELECT value AS productId FROM json_each(:productIds)
     WHERE EXISTS (SELECT 1 FROM stock_moves
       WHERE business_id = :business AND product_id = value AND cost_paise IS NOT NULL
         AND type = 'PURCHASE' AND ${isKnown})
     UNION ALL SELECT product_id FROM stock_moves
       WHERE business_id = :business AND by_owner = 1 AND type = 'ADJUSTMENT' AND millis < 0
         AND ${isKnown}`,
    {
      productIds: JSON.stringify(productIds),
      day,
      closedAt: closedYearOf(shop, day)?.closedAt ?? null,
    },
  )
  return new Set(rows.map(({ productId }) => productId))
}

/** What the shop had at the end of a day, at cost. */
export function stockOn(shop: Shop, day: string, costOf: CostOf = costsOf(shop)): StockAtCost {
  const left = new Map(elsewhereOf(shop)(day))
  const onShelves = shop.rows<{ productId: string; millis: number }>(
    `SELECT product_id AS productId, sum(millis) AS millis FROM stock_moves
     WHERE business_id = :business AND moved_on <= :day GROUP BY product_id`,
    { day },
  )
  for (const { productId, millis } of onShelves) {
    left.set(productId, (left.get(productId) ?? 0) + millis)
  }
  const worth = (some: readonly [string, number][]) =>
    some.reduce((sum, [productId, millis]) => sum + (costOf(productId, day, millis) ?? 0), 0)
  const all = [...left]
  const ahead = countsStockAsBefore(shop, day) ? [] : all.filter(([, millis]) => millis < 0)
  const owed = owedFor(
    shop,
    ahead.map(([productId]) => productId),
    day,
  )
  return {
    heldPaise: HELD_BESIDES.reduce(
      (sum, { held }) => sum + held(shop, day),
      worth(all.filter(([, millis]) => millis > 0)),
    ),
    soldAheadPaise: worth(
      ahead.flatMap(([productId, millis]) => (owed.has(productId) ? [[productId, -millis]] : [])),
    ),
  }
}

export const stockAtCost = (shop: Shop, day: string): number => stockOn(shop, day).heldPaise

interface Owners {
  productId: string
  day: string
  unpricedMillis: number
  costPaise: number | null
  isMade: 0 | 1
}

/** What the owner put on the shelves without buying it through the books, less what he took from them to keep. */
export function stockBroughtIn(
  shop: Shop,
  { from, to }: Days,
  costOf: CostOf = costsOf(shop),
): number {
  const besides = HELD_BESIDES.reduce(
    (sum, { takenOut }) => sum - (takenOut?.(shop, { from, to }) ?? 0),
    0,
  )
  const rows = shop.rows<Owners>(
    `SELECT product_id AS productId, moved_on AS day, sum(cost_paise) AS costPaise,
       sum(iif(cost_paise IS NULL, millis, 0)) AS unpricedMillis, reason IS '${MADE_HERE}' AS isMade
     FROM stock_moves WHERE business_id = :business AND by_owner = 1
       AND moved_on BETWEEN :from AND :to AND reason IS NOT '${SCRAP}'
     GROUP BY product_id, moved_on, isMade`,
    { from, to },
  )
  const since = rows.some(({ isMade }) => isMade) ? knownSince(shop) : ''
  return rows.reduce((sum, { productId, day, unpricedMillis, costPaise, isMade }) => {
    if (isMade && day >= since) return sum
    const unpriced = unpricedMillis === 0 ? 0 : (costOf(productId, day, unpricedMillis) ?? 0)
    return sum + (costPaise ?? 0) + unpriced
  }, besides)
}
