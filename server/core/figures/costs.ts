import { timesOver } from '#/billing/rounding'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Days } from '../books/voucher'
import { type Product, products } from '../items'
import type { StockMove } from '../stock'

/** All that was bought or made up to a day and did not go back, and what it cost. */
interface Bought {
  day: string
  millis: number
  costPaise: number
  /** Opening stock that came without a price: it counts at the one that its item has. */
  unpricedMillis: number
}

/** What goods cost without the tax that is claimed back; null where nobody ever said. */
export type CostOf = (productId: string, day: string, millis: number) => number | null

/**
 * Stock from before the shop kept its books here, at the purchase price of its item. That is kept with it: a price
 * that changes later says nothing of what was paid then.
 */
export function openingStock(shop: Shop, move: Omit<StockMove, 'type' | 'costPaise'>): StockMove {
  const price = products(shop).get(move.productId).purchasePricePaise ?? null
  const costPaise = price === null ? null : timesOver(move.millis, price, 1000)
  return { ...move, type: 'OPENING', costPaise }
}

type PriceOf = (productId: string) => number | null

/** The purchase prices that items have now; those that are at hand are not read again. */
function ownPrices(shop: Shop, items: readonly Saved<Product>[] = []): PriceOf {
  const known = new Map(items.map((item) => [item.id, item.purchasePricePaise ?? null]))
  return (productId) => {
    const price = known.get(productId)
    if (price !== undefined) return price
    const read = products(shop).find(productId)?.purchasePricePaise ?? null
    known.set(productId, read)
    return read
  }
}

function priced({ unpricedMillis, ...upTo }: Bought, price: number | null) {
  if (unpricedMillis === 0 || price === null) return upTo
  const costPaise = upTo.costPaise + timesOver(unpricedMillis, price, 1000)
  return { ...upTo, millis: upTo.millis + unpricedMillis, costPaise }
}

/**
 * The average price at which an item came in up to a day, else the purchase price that it has. A later
 * purchase does not change what an earlier sale earned.
 */
export function costsOf(shop: Shop, items: readonly Saved<Product>[] = []): CostOf {
  const rows = shop.rows<Bought & { productId: string }>(
    `SELECT product_id AS productId, moved_on AS day,
       sum(sum(iif(cost_paise IS NULL, 0, millis))) OVER upToDay AS millis,
       sum(sum(iif(cost_paise IS NULL, millis, 0))) OVER upToDay AS unpricedMillis,
       sum(sum(coalesce(cost_paise, 0))) OVER upToDay AS costPaise
     FROM stock_moves
     WHERE business_id = :business
       AND (type IN ('OPENING', 'PURCHASE', 'RETURN_OUT') OR type = 'ADJUSTMENT' AND reason = 'PRODUCTION')
       AND (cost_paise IS NOT NULL OR type = 'OPENING')
     GROUP BY product_id, moved_on
     WINDOW upToDay AS (PARTITION BY product_id ORDER BY moved_on)`,
  )
  const cameIn = Map.groupBy(rows, ({ productId }) => productId)
  const priceOf = ownPrices(shop, items)
  const averages = new Map<string, Omit<Bought, 'unpricedMillis'>[]>()
  const averagesOf = (productId: string) => {
    const known = averages.get(productId)
    if (known) return known
    const own = (cameIn.get(productId) ?? []).map((upTo) => priced(upTo, priceOf(productId)))
    averages.set(productId, own)
    return own
  }
  return (productId, day, millis) => {
    const upTo = averagesOf(productId).findLast((one) => one.day <= day && one.millis > 0)
    if (upTo) return timesOver(millis, upTo.costPaise, upTo.millis)
    const price = priceOf(productId)
    return price === null ? null : timesOver(millis, price, 1000)
  }
}

type HeldAtCost = (shop: Shop, day: string) => number

const HELD_BESIDES: HeldAtCost[] = []

/** For goods that the shop owns and are no items of its own, such as the old gold that it took. */
export const keepAtCost = (held: HeldAtCost): void => void HELD_BESIDES.push(held)

/** What the shop had at the end of a day, at cost. Goods that were sold before they came count as none. */
export function stockAtCost(shop: Shop, day: string): number {
  const costOf = costsOf(shop)
  const besides = HELD_BESIDES.reduce((sum, held) => sum + held(shop, day), 0)
  return shop
    .rows<{ productId: string; millis: number }>(
      `SELECT product_id AS productId, sum(millis) AS millis FROM stock_moves
       WHERE business_id = :business AND moved_on <= :day GROUP BY product_id HAVING sum(millis) > 0`,
      { day },
    )
    .reduce((sum, { productId, millis }) => sum + (costOf(productId, day, millis) ?? 0), besides)
}

/** What came onto the shelves without being bought: the stock from before the shop kept its books here. */
export function stockBroughtIn(shop: Shop, { from, to }: Days): number {
  const [costOf, priceOf] = [costsOf(shop), ownPrices(shop)]
  const unpriced = (productId: string, day: string, millis: number): number => {
    const price = priceOf(productId)
    return price === null ? (costOf(productId, day, millis) ?? 0) : timesOver(millis, price, 1000)
  }
  return shop
    .rows<{ productId: string; day: string; millis: number; costPaise: number | null }>(
      `SELECT product_id AS productId, moved_on AS day, sum(millis) AS millis,
         sum(cost_paise) AS costPaise
       FROM stock_moves WHERE business_id = :business AND type = 'OPENING'
         AND moved_on BETWEEN :from AND :to
       GROUP BY product_id, moved_on, cost_paise IS NULL`,
      { from, to },
    )
    .reduce(
      (sum, { productId, day, millis, costPaise }) =>
        sum + (costPaise ?? unpriced(productId, day, millis)),
      0,
    )
}
