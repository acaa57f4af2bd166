/*
 * Sets the cost of the ingredients in each recipe against the selling price of its dish. Recipes
 * whose dish is gone or inactive are passed over, and ingredients without a known cost are named
 * instead of being counted as free.
 */
import { foodCostBps } from '#/desks/restaurant/rules/foodCost'
import type { FoodCostRow } from '#/desks/restaurant/types/reports'
import type { Shop } from '../../frame/shop'
import { products } from '../items/items'
import { costsToday } from '../stock/stockWorth'
import { allRecipes } from './recipes'

/** What the ingredients of each dish cost, the dearest share of its price first. */
export function foodCosts(shop: Shop): FoodCostRow[] {
  const costOf = costsToday(shop)
  return allRecipes(shop)
    .flatMap(({ id: productId, lines }): FoodCostRow[] => {
      const dish = products(shop).find(productId)
      if (!dish?.isActive) return []
      const priced = lines.map((line) => ({
        name: products(shop).find(line.productId)?.name ?? '',
        paise: costOf(line.productId, line.millis),
      }))
      // Ingredients at 1200, 800 and null give a cost of 2000, with complete false and the third
      // one in missing. If none has a cost, costPaise is null and not 0, and the row sorts last by
      // way of the -1 below.
      const known = priced.flatMap(({ paise }) => (paise === null ? [] : paise))
      const costPaise = known.length > 0 ? known.reduce((sum, paise) => sum + paise, 0) : null
      const pricePaise = dish.sellingPricePaise ?? null
      return [
        {
          productId,
          name: dish.name,
          costPaise,
          pricePaise,
          foodCostBps: costPaise === null ? null : foodCostBps(costPaise, pricePaise),
          complete: known.length === lines.length,
          missing: priced.flatMap(({ name, paise }) => (paise === null ? name : [])),
        },
      ]
    })
    .toSorted((a, b) => (b.foodCostBps ?? -1) - (a.foodCostBps ?? -1))
}
