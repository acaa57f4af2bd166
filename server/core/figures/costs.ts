import { timesOver } from '#/billing/rounding'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Days } from '../books/voucher'
import { type Product, products } from '../items'

interface Bought {
  day: string
  /** All that was bought up to that day and did not go back, and what it cost. */
  millis: number
  costPaise: number
}

/** What goods cost without the tax that is claimed back; null where nobody ever said. */
export type CostOf = (productId: string, day: string, millis: number) => number | null

/**
 * The average price at which an item was bought up to a day, else the purchase price that it has. A later
 * purchase does not change what an earlier sale earned. Items that are at hand are not read again.
 */
export function costsOf(shop: Shop, items: readonly Saved<Product>[] = []): CostOf {
  const bought = new Map<string, Bought[]>()
  const rows = shop.rows<Bought & { productId: string }>(
    `SELECT product_id AS productId, moved_on AS day,
       sum(sum(millis)) OVER upToDay AS millis, sum(sum(cost_paise)) OVER upToDay AS costPaise
     FROM stock_moves
     WHERE business_id = :business AND type IN ('OPENING', 'PURCHASE', 'RETURN_OUT')
       AND cost_paise IS NOT NULL
     GROUP BY product_id, moved_on
     WINDOW upToDay AS (PARTITION BY product_id ORDER BY moved_on)`,
  )
  for (const { productId, ...upTo } of rows) {
    const all = bought.get(productId)
    if (all) all.push(upTo)
    else bought.set(productId, [upTo])
  }
  const ownPrice = new Map(items.map((item) => [item.id, item.purchasePricePaise ?? null]))
  const ownPriceOf = (productId: string): number | null => {
    const known = ownPrice.get(productId)
    if (known !== undefined) return known
    const price = products(shop).find(productId)?.purchasePricePaise ?? null
    ownPrice.set(productId, price)
    return price
  }
  return (productId, day, millis) => {
    const upTo = bought.get(productId)?.findLast((one) => one.day <= day && one.millis > 0)
    if (upTo) return timesOver(millis, upTo.costPaise, upTo.millis)
    const price = ownPriceOf(productId)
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
  const costOf = costsOf(shop)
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
        sum + (costPaise ?? costOf(productId, day, millis) ?? 0),
      0,
    )
}
