import { liesOnShelf } from '#/masters/items/rules/liesOnShelf'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { businessOf } from '../business/business'
import { profileOf } from '../business/profileOf'
import { besideStocked, type Product, stockedItems } from '../items/items'
import { levelsOf } from './stockLevels'

/** Dishes lie on no shelf, unless some of one do, or the shop keeps a level of it. */
export const isCounted = (shop: Shop, item: Saved<Product>, onHandMillis: number): boolean =>
  liesOnShelf(item) || onHandMillis > 0 || levelsOf(shop).find(item.id) !== null

/**
 * Whether a shop lives on work, which it may keep among its items. General shops and those that sell parts have a list
 * of services, too, and live on their goods.
 */
function billsWork(shop: Shop): boolean {
  const { industryType, tradeSections } = businessOf(shop)
  const sellsGoods =
    industryType === 'other' ||
    (industryType === 'automobile' && !tradeSections.includes('workshop'))
  return !sellsGoods && profileOf(shop).settings.includes('serviceItems')
}

/** Goods have come in at some time. What a cancelled bill or a customer brought back has not. */
export const everCameIn = (shop: Shop, productId: string): boolean =>
  shop.row(
    `SELECT 1 FROM stock_moves
     WHERE business_id = :business AND product_id = :productId AND millis > 0
       AND type NOT IN ('SALE', 'RETURN_IN') LIMIT 1`,
    { productId },
  ) !== undefined

/**
 * Tells which items may be work, such as a consultation: without GST nobody gives it a code, by which it would be
 * known.
 */
export function mayBeWork(shop: Shop): (item: Saved<Product>) => boolean {
  if (!billsWork(shop)) return () => false
  const levels = levelsOf(shop)
  return ({ id, hsnCode, barcode, tracksBatches, tracksSerials }) =>
    !(hsnCode || barcode || tracksBatches || tracksSerials) &&
    !levels.find(id) &&
    !everCameIn(shop, id)
}

/** Tells which items can be out of stock, or sold more often than they came in. */
export function canRunOut(shop: Shop): (item: Saved<Product>) => boolean {
  const isWork = mayBeWork(shop)
  return (item) => liesOnShelf(item) && !isWork(item)
}

/** What a list of the stock shows. What is not sold any more is listed while some of it is left. */
export function stockList(shop: Shop, stock: ReadonlyMap<string, number>): Saved<Product>[] {
  const left = ({ id }: Saved<Product>): number => stock.get(id) ?? 0
  return [
    ...stockedItems(shop).filter((item) => isCounted(shop, item, left(item))),
    ...besideStocked(shop).filter((item) => left(item) > 0),
  ]
}
