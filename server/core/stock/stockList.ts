import { isGoodsCode } from '#/desks/restaurant/rules/tableService'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { besideStocked, type Product, stockedItems } from '../items/items'
import { levelsOf } from './stockLevels'

/**
 * What a list of the stock shows. Dishes lie on no shelf, unless some of one do, or the shop keeps a level of it. What
 * is not sold any more is listed while some of it is left.
 */
export function stockList(shop: Shop, stock: ReadonlyMap<string, number>): Saved<Product>[] {
  const hasSome = ({ id }: Saved<Product>): boolean => (stock.get(id) ?? 0) > 0
  return [
    ...stockedItems(shop).filter(
      (item) => isGoodsCode(item.hsnCode) || hasSome(item) || levelsOf(shop).find(item.id),
    ),
    ...besideStocked(shop).filter(hasSome),
  ]
}
