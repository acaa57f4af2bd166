import { diningRateBps, isGoodsCode } from '#/desks/restaurant/rules/tableService'
import type { StayOrder } from '#/desks/rooms/rules/stay'
import type { Shop } from '../../frame/shop'
import type { DeskLine } from '../deskBills/contents'
import { products } from '../items'

/** What was eaten on a room, as lines of its bill: a bottle of water beside the meal has the meal's rate. */
export function dishLines(shop: Shop, items: StayOrder['items']): DeskLine[] {
  const dishes = items.map((dish) => ({ dish, product: products(shop).get(dish.productId) }))
  const mealRateBps = diningRateBps(
    dishes.map(({ product }) => ({
      hsnCode: product.hsnCode ?? null,
      gstRateBps: product.defaultGstRateBps ?? null,
      exempt: product.defaultGstRateBps === 0,
    })),
  )
  return dishes.map(({ dish: { productId, quantity, unitPricePaise }, product }) => ({
    productId,
    quantity,
    unitPricePaise,
    ...(mealRateBps !== null &&
      !product.isLiquor &&
      isGoodsCode(product.hsnCode) && { tableService: true, gstRateBps: mealRateBps }),
  }))
}
