import { mealRate } from '#/desks/restaurant/rules/tableBill'
import { isGoodsCode } from '#/desks/restaurant/rules/tableService'
import type { StayOrder } from '#/desks/rooms/rules/stay'
import type { Shop } from '../../frame/shop'
import type { DeskLine } from '../deskBills/contents'
import { products } from '../items/items'
import { itemOfDish, tableShop } from '../restaurant/tableShop'

/** What was eaten on a room, as lines of its bill: a bottle has the rate of a meal, as when it is paid at the table. */
export function dishLines(
  shop: Shop,
  { items, orderType = 'DINE_IN' }: Pick<StayOrder, 'items' | 'orderType'>,
): DeskLine[] {
  const known = items.flatMap(({ productId }) => itemOfDish(shop, productId) ?? [])
  const mealRateBps = mealRate({ orderType }, known, tableShop(shop))
  return items.map(({ name: _name, ...dish }) => {
    const { isLiquor, hsnCode } = products(shop).get(dish.productId)
    return {
      ...dish,
      ...(mealRateBps !== null &&
        !isLiquor &&
        isGoodsCode(hsnCode) && { tableService: true, gstRateBps: mealRateBps }),
    }
  })
}
