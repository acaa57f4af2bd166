import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { besideStocked, liesOnShelf, type Product, stockedItems } from '../items/items'
import { levelsOf } from './stockLevels'

/** Dishes lie on no shelf, unless some of one do, or the shop keeps a level of it. */
export const isCounted = (shop: Shop, item: Saved<Product>, onHandMillis: number): boolean =>
  liesOnShelf(item) || onHandMillis > 0 || levelsOf(shop).find(item.id) !== null

/** What a list of the stock shows. What is not sold any more is listed while some of it is left. */
export function stockList(shop: Shop, stock: ReadonlyMap<string, number>): Saved<Product>[] {
  const left = ({ id }: Saved<Product>): number => stock.get(id) ?? 0
  return [
    ...stockedItems(shop).filter((item) => isCounted(shop, item, left(item))),
    ...besideStocked(shop).filter((item) => left(item) > 0),
  ]
}
