/*
 * Answers what to buy again, keeps the levels, size curves and packs that this is reckoned from,
 * and turns chosen items into draft orders. The reckoning itself is done by reorderSuggestions and
 * draftOrders; here the input is checked and given its usual values. Both routes that change
 * settings write through setLevels to the same record of a product, so an article and a single
 * item are kept alike.
 */
import { z } from 'zod'
import { readSizeCurve } from '#/masters/stock/reorder/rules/sizeCurve'
import { products } from '../../core/items/items'
import { draftOrders, reorderSuggestions } from '../../core/purchases/reorder'
import { levelsOf } from '../../core/stock/stockLevels'
import { area } from '../../frame/area'
import { quantity, wholeNumber } from '../../frame/input'
import { may } from '../../frame/rights'
import type { Shop } from '../../frame/shop'

/**
 * Handed over with each write, as the body for a pack names neither of these two levels.
 */
const NO_LEVELS = { reorderLevel: null, overstockLevel: null }

/**
 * The id is taken from the product that was looked up, not straight from the path, so that levels
 * are put under a product.
 */
const setLevels = (shop: Shop, id: string, levels: object) =>
  levelsOf(shop).put(products(shop).get(id).id, levels, NO_LEVELS)

/**
 * Never less than 1, as sales per day need at least one day to be reckoned over.
 */
const days = (asked: string | undefined, usual: number): number =>
  Math.max(wholeNumber(asked, usual, 365), 1)

export const answers = area({
  answers: {
    'GET /inventory/reorder': may('inventory.read', ({ shop, query }) =>
      reorderSuggestions(shop, {
        leadDays: days(query.leadDays, 7),
        salesDays: days(query.salesDays, 30),
      }),
    ),
    'PUT /inventory/reorder/articles/{id}': may('inventory.write', ({ shop, params, body }) =>
      setLevels(
        shop,
        params.id,
        body(
          z.object({
            reorderLevel: quantity.nullable(),
            sizeCurve: z
              .string()
              .max(500)
              .refine((curve) => readSizeCurve(curve) !== null)
              .nullable(),
          }),
        ),
      ),
    ),
    'PUT /inventory/reorder/items/{id}/pack': may('inventory.write', ({ shop, params, body }) =>
      setLevels(shop, params.id, body(z.object({ packSize: quantity.nullable() }))),
    ),
    'POST /inventory/reorder/draft-orders': may('purchases.write', ({ shop, body }) => {
      // Only the items are read. Other fields, such as the lead days that a client may send along,
      // are dropped by the schema and have no effect on the order.
      const { items } = body(
        z.object({
          items: z
            .array(z.object({ productId: z.string(), quantity }))
            .min(1, 'Add what you order.')
            .max(2000),
        }),
      )
      return draftOrders(shop, items)
    }),
  },

  deeds: {
    'changed what to order again': [
      'PUT /inventory/reorder/articles/{id}',
      'PUT /inventory/reorder/items/{id}/pack',
    ],
    'ordered goods from a supplier': ['POST /inventory/reorder/draft-orders'],
  },
})
