import { isGoodsCode } from '#/desks/restaurant/rules/tableService'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { whileUnchanged } from '../../frame/whileUnchanged'
import { type Product, products, stockedItems } from '../items/items'
import { levelsOf } from './stockLevels'

const deletedItems = whileUnchanged(
  'product',
  (shop) => new Set(products(shop).list({ where: { isActive: false } })),
)

/**
 * What a list of the stock shows. Dishes lie on no shelf, unless some of one do, or the shop keeps a level of it. What
 * lies there of a deleted item is in the shop's books, so that somebody has to be able to find it and take it out.
 */
export function stockList(shop: Shop, stock: ReadonlyMap<string, number>): Saved<Product>[] {
  const hasSome = ({ id }: Saved<Product>): boolean => (stock.get(id) ?? 0) > 0
  return [
    ...stockedItems(shop).filter(
      (item) => isGoodsCode(item.hsnCode) || hasSome(item) || levelsOf(shop).find(item.id),
    ),
    ...[...deletedItems(shop)].filter(hasSome),
  ]
}
