import type { Shop } from '../../frame/shop'
import { businessOf } from '../business/business'
import { type Product, products } from '../items/items'
import { IS_SOLD } from './soldMoves'

/** Whether a shop cooks or bakes what it sells. */
export function isKitchen(shop: Shop): boolean {
  const { industryType, tradeSections } = businessOf(shop)
  return (
    industryType === 'restaurant' || (industryType === 'kirana' && tradeSections.includes('sweets'))
  )
}

/** No packet, which would be sold as it was bought. */
export const isUnpacked = ({ mrpPaise, barcode }: Product): boolean => !mrpPaise && !barcode

interface Told {
  productId: string
  /** All that ever moved of it but sales. */
  millis: number
  /** What came of it, less what went back. */
  came: number
}

/**
 * What a kitchen buys to work with, such as ghee, and how much of it the books still have at the end of a day, in
 * thousandths. Only a count takes it out, unless recipes do, which count as sales. Less than a tenth of it is sold: a
 * neighbour may get a kilo. That is asked for the day itself, or a month that was reported would change with later sales.
 */
export const kitchenGoods = (shop: Shop, day: string): ReadonlyMap<string, number> =>
  isKitchen(shop) ? goodsForWork(shop, day, isUnpacked) : new Map()

/**
 * What a laundry or a salon works with, such as soap. Of what it also sells, if seldom, or notes for each job, nothing
 * is missing but what is lost.
 */
export function suppliesOfWork(shop: Shop, day: string): ReadonlySet<string> {
  if (businessOf(shop).industryType !== 'services') return new Set()
  // The form asks for a price, also of soap.
  const goods = [
    ...goodsForWork(shop, day, (item) => !item.sellingPricePaise || isUnpacked(item)).keys(),
  ]
  const known = shop.rows<{ productId: string; isNoted: 0 | 1 }>(
    `SELECT product_id AS productId, max(reason IS 'USED_IN_JOB') AS isNoted FROM stock_moves
     WHERE business_id = :business AND product_id IN (SELECT value FROM json_each(:goods))
       AND moved_on <= :day AND (reason = 'USED_IN_JOB' OR type = 'SALE' AND ${IS_SOLD})
     GROUP BY product_id`,
    { day, goods: JSON.stringify(goods) },
  )
  const others = known.filter(
    ({ productId, isNoted }) => isNoted || products(shop).get(productId).sellingPricePaise,
  )
  return new Set(goods).difference(new Set(others.map(({ productId }) => productId)))
}

function goodsForWork(
  shop: Shop,
  day: string,
  isMeant: (item: Product) => boolean,
): ReadonlyMap<string, number> {
  const bought = shop
    .rows<Told>(
      `SELECT product_id AS productId, sum(millis) AS millis,
         sum(iif(type IN ('PURCHASE', 'RETURN_OUT') OR by_owner = 1, millis, 0)) AS came
       FROM stock_moves INDEXED BY stock_moves_but_sales
       WHERE business_id = :business AND moved_on <= :day AND type NOT IN ('SALE', 'RETURN_IN')
       GROUP BY product_id HAVING sum(iif(type = 'PURCHASE', millis, 0)) > 0`,
      { day },
    )
    .filter(({ productId }) => {
      const item = products(shop).find(productId)
      return item !== null && isMeant(item)
    })
  const left = new Map(
    shop
      .rows<{ productId: string; millis: number }>(
        `SELECT value AS productId, (SELECT sum(millis) FROM stock_moves
           WHERE business_id = :business AND product_id = value AND moved_on <= :day) AS millis
         FROM json_each(:productIds)`,
        { day, productIds: JSON.stringify(bought.map(({ productId }) => productId)) },
      )
      .map(({ productId, millis }) => [productId, millis]),
  )
  return new Map(
    bought.flatMap(({ productId, millis, came }) => {
      const there = left.get(productId) ?? 0
      return 10 * (millis - there) < came ? [[productId, there]] : []
    }),
  )
}

/**
 * Whether somebody has counted a kitchen by some day, or taken out what it used: from then on the books know its costs. A
 * grocer with a shelf of sweets misses half a kilo of a new sack. What was cooked is at least a tenth.
 */
export function knowsCooked(shop: Shop, day: string): boolean {
  if (!isKitchen(shop)) return false
  const gone = shop.rows<{ productId: string; reason: string | null; millis: number }>(
    `SELECT product_id AS productId, reason, -sum(millis) AS millis
     FROM stock_moves INDEXED BY stock_moves_but_sales
     WHERE business_id = :business AND moved_on <= :day AND type NOT IN ('SALE', 'RETURN_IN')
       AND type = 'ADJUSTMENT' AND by_owner = 0 AND coalesce(reason, 'PRODUCTION') = 'PRODUCTION'
     GROUP BY product_id, reason HAVING sum(millis) < 0`,
    { day },
  )
  if (gone.length === 0) return false
  const goods = kitchenGoods(shop, day)
  return gone.some(({ productId, reason, millis }) => {
    const left = goods.get(productId)
    return reason !== null || (left !== undefined && 9 * millis >= left)
  })
}
