/*
 * Reads the stock movements as a kitchen report, for one day or for a span of days. WHAT sorts
 * each movement into received, used, wasted or other, and consumptionOn sums those kinds per
 * product around an opening balance. ingredientsUsed looks only at movements that recipes caused
 * and sets them beside the stock on hand. Both add up in millis inside the query and turn them
 * into quantities at the end, sorted by name.
 */
import type { ConsumptionRow } from '#/desks/restaurant/types/stock'
import type { IngredientUse } from '#/desks/restaurant/types/reports'
import type { Shop } from '../../frame/shop'
import type { Days } from '../books/voucher'
import { products } from '../items/items'
import { ON_CHALLAN } from '../purchases/supplierChallans'
import { onHand, signedQuantity } from '../stock/stock'
import { lowStock } from '../stock/stockLevels'
import { RECIPE_MOVES } from './recipeStock'

/** What a movement did. One that takes back another is of the same kind. */
const WHAT = `CASE
  WHEN type IN ('SALE', 'RETURN_IN') THEN 'used'
  WHEN type = 'ADJUSTMENT' AND reason IN ('WASTAGE', 'DAMAGED', 'EXPIRED') THEN 'wasted'
  WHEN type IN ('OPENING', 'PURCHASE') OR type = 'ADJUSTMENT' AND millis > 0 THEN 'received'
  WHEN reason = '${ON_CHALLAN}' THEN 'received'
  ELSE 'other' END`

/**
 * In millis. Movements out are stored as negative, so used, wasted and other have their sign
 * turned and count what left; other falls below zero when more came in than went out.
 */
interface Moved {
  productId: string
  opening: number
  received: number
  used: number
  wasted: number
  other: number
}

const byName = (a: { name: string }, b: { name: string }) => a.name.localeCompare(b.name)

/**
 * What a day did to the stock of the kitchen. A dish that is cooked without a recipe is in no stock, although
 * each bill counts it down.
 */
export function consumptionOn(shop: Shop, day: string): ConsumptionRow[] {
  // Only products that moved on the day itself are kept, although all earlier movements are read
  // for the opening. The last condition drops a product whose every movement so far is a SALE that
  // no recipe caused.
  const rows = shop.rows<Moved>(
    `SELECT product_id AS productId,
       sum(iif(moved_on < :day, millis, 0)) AS opening,
       sum(iif(moved_on = :day AND what = 'received', millis, 0)) AS received,
       -sum(iif(moved_on = :day AND what = 'used', millis, 0)) AS used,
       -sum(iif(moved_on = :day AND what = 'wasted', millis, 0)) AS wasted,
       -sum(iif(moved_on = :day AND what = 'other', millis, 0)) AS other
     FROM (SELECT *, ${WHAT} AS what FROM stock_moves
       WHERE business_id = :business AND moved_on <= :day)
     GROUP BY product_id
     HAVING max(moved_on) = :day
       AND max(type <> 'SALE' OR coalesce(document_id, '') LIKE '${RECIPE_MOVES}%')`,
    { day },
  )
  // With opening 5000, received 2000, used 1500, wasted 0 and other -300, closing is 5000 + 2000 -
  // 1500 - 0 + 300 = 5800.
  return rows
    .map(({ productId, opening, received, used, wasted, other }) => {
      const { name = '', unit = null } = products(shop).find(productId) ?? {}
      return {
        productId,
        name,
        unit,
        opening: signedQuantity(opening),
        received: signedQuantity(received),
        used: signedQuantity(used),
        wasted: signedQuantity(wasted),
        otherOut: signedQuantity(other),
        closing: signedQuantity(opening + received - used - wasted - other),
      }
    })
    .toSorted(byName)
}

/** What the recipes of the dishes on bills took, without what came back with a refund. */
export function ingredientsUsed(shop: Shop, { from, to }: Days): IngredientUse[] {
  // The days do not reach this call: what is on hand and whether it is low do not belong to the
  // period asked for.
  const stock = onHand(shop)
  const isLow = lowStock(shop, stock)
  // The range picks document ids that begin with the recipe prefix, as the tilde sorts after
  // letters and digits. A product whose sales and returns cancel out is left out.
  return shop
    .rows<{ productId: string; millis: number }>(
      `SELECT product_id AS productId, -sum(millis) AS millis FROM stock_moves
       WHERE business_id = :business AND document_id BETWEEN '${RECIPE_MOVES}' AND '${RECIPE_MOVES}~'
         AND moved_on BETWEEN :from AND :to
       GROUP BY +product_id HAVING sum(millis) <> 0`,
      { from, to },
    )
    .map(({ productId, millis }) => {
      const { name = '', unit = null } = products(shop).find(productId) ?? {}
      return {
        productId,
        name,
        unit,
        usedQuantity: signedQuantity(millis),
        onHandQuantity: signedQuantity(stock.get(productId) ?? 0),
        low: isLow({ id: productId }),
      }
    })
    .toSorted(byName)
}
