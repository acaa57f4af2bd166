import { restaurantRateBps } from '#/desks/restaurant/rules/restaurantRate'
import { diningRateBps, isGoodsCode } from '#/desks/restaurant/rules/tableService'
import type { StayOrder } from '#/desks/rooms/rules/stay'
import type { Shop } from '../../frame/shop'
import type { DeskLine } from '../deskBills/contents'
import { products } from '../items/items'
import { tableShop } from '../restaurant/tableShop'

/** What was eaten on a room, as lines of its bill: a bottle has the rate of a meal, as when it is paid at the table. */
export function dishLines(shop: Shop, items: StayOrder['items']): DeskLine[] {
  const dishes = items.map((dish) => ({ dish, product: products(shop).get(dish.productId) }))
  const { tableRule, itcScheme } = tableShop(shop)
  const told = diningRateBps(
    dishes.map(({ product }) => ({
      hsnCode: product.hsnCode ?? null,
      gstRateBps: product.defaultGstRateBps ?? null,
      exempt: product.defaultGstRateBps === 0,
    })),
  )
  const mealRateBps = tableRule ? (told ?? restaurantRateBps(itcScheme)) : null
  return dishes.map(({ dish: { name: _name, ...dish }, product }) => ({
    ...dish,
    ...(mealRateBps !== null &&
      !product.isLiquor &&
      isGoodsCode(product.hsnCode) && { tableService: true, gstRateBps: mealRateBps }),
  }))
}
