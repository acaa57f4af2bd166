import type { Product } from '#/store/records/Product'
import type { RestItem, RestOrder } from '#/store/records/restaurant'
import type { PricedTable } from '../rules/priceTable'
import type { BillPick } from '../rules/split'
import { dishLines, tableBills, wholeTable, type DishLine } from '../rules/tableBill'
import { itemsOfDishes, tableShop } from './tableShop'

export interface PricedOrder extends PricedTable {
  dishes: DishLine<Product>[]
  /** Whether the shop rounds its bills to whole rupees. */
  roundsOff: boolean
}

/** The lines of one bill of an order, of the whole order without picks. */
export async function dishesFor(
  order: RestOrder,
  items: readonly RestItem[],
  picks?: readonly BillPick[],
): Promise<DishLine<Product>[]> {
  const [{ shop }, itemOf] = await Promise.all([tableShop(), itemsOfDishes(items)])
  return dishLines(order, items, itemOf, shop, picks)
}

/** What each of an order's bills will come to. */
export async function billTotals(
  order: RestOrder,
  items: readonly RestItem[],
  plan: readonly (readonly BillPick[])[],
): Promise<number[]> {
  const [{ shop }, itemOf] = await Promise.all([tableShop(), itemsOfDishes(items)])
  return tableBills(order, items, plan, itemOf, shop).map(({ totalPaise }) => totalPaise)
}

/** What a running order comes to now, or a sentence that says why it cannot be billed. */
export async function priceOrder(
  order: RestOrder,
  items: readonly RestItem[],
): Promise<PricedOrder> {
  const [dishes, { shop }] = await Promise.all([dishesFor(order, items), tableShop()])
  return { dishes, roundsOff: shop.roundOff, ...wholeTable(dishes, order, shop) }
}
