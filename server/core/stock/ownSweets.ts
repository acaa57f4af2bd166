import { categoryKey } from '#/documents/purchases/expenses/rules/categories'
import { GOODS_EXPENSE } from '#/trade/data/common'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { whileUnchanged } from '../../frame/whileUnchanged'
import { counting, expenses } from '../expenses/entries'
import { type Product, products } from '../items/items'
import { openPurchases } from '../purchases/bills'
import { isKitchen, isUnpacked } from './kitchenGoods'
import type { StockMove } from './stock'
import { everCameIn } from './stockList'

/** Why sweets came in that the shop makes itself: the milk and the ghee are paid for, so nobody has brought in anything. */
export const MADE_HERE = 'MADE_HERE'

/** Of sweets, of bread, cakes and biscuits, of farsan, of curd and of cheese. */
const CODES = ['1704', '1905', '2106', '0403', '0406']

const onBills = whileUnchanged('purchaseBill', (shop) => {
  const bills = openPurchases(shop)
  const ids = new Set(
    bills.flatMap(({ lines }) => lines.flatMap((one) => [one.productId, one.laterProductId])),
  )
  return { size: ids.size, ids, since: bills.at(-1)?.billDate }
})

const INGREDIENTS = GOODS_EXPENSE.sweets.map(categoryKey)

const asExpense = whileUnchanged('expense', (shop) => {
  const paid = counting(expenses(shop)).filter(({ category }) =>
    INGREDIENTS.includes(categoryKey(category ?? '')),
  )
  return { size: 1, since: paid.at(-1)?.day }
})

/** Tells which items come out of the shop's own kitchen. What it cooks with may have the same code. */
export function ownSweets(shop: Shop): (item: Saved<Product>) => boolean {
  if (!isKitchen(shop)) return () => false
  const { ids } = onBills(shop.whole)
  const recipes = shop.records<{ lines: { productId: string }[] }>('recipe').list()
  const ingredients = new Set(recipes.flatMap(({ lines }) => lines.map((one) => one.productId)))
  return (item) =>
    CODES.some((code) => item.hsnCode?.startsWith(code)) &&
    isUnpacked(item) &&
    item['notForSale'] !== true &&
    !ids.has(item.id) &&
    !ingredients.has(item.id)
}

/** Goods that come in by hand, with the reason of those that the shop has made. */
export const withSweets = <Move extends Pick<StockMove, 'productId' | 'reason'>>(
  shop: Shop,
  move: Move,
): Move =>
  (!move.reason || move.reason === 'OTHER') && ownSweets(shop)(products(shop).get(move.productId))
    ? { ...move, reason: MADE_HERE }
    : move

/** Tells which of them never came from anybody: no supplier has those. */
export function madeHere(shop: Shop): (item: Saved<Product>) => boolean {
  if (!isKitchen(shop)) return () => false
  const isOwn = ownSweets(shop)
  const made = new Set(
    shop
      .rows<{ productId: string }>(
        // By item it would read each sale of the shop, whenever somebody opens home.
        `SELECT DISTINCT product_id AS productId FROM stock_moves INDEXED BY stock_moves_by_owner
         WHERE business_id = :business AND by_owner = 1 AND reason = '${MADE_HERE}'`,
      )
      .map(({ productId }) => productId),
  )
  return (item) => isOwn(item) && (made.has(item.id) || !everCameIn(shop, item.id))
}

/** The day from which the books know what sweets are made of. Who enters no ingredients would have no cost at all. */
export function knownSince(shop: Shop): string {
  const days = [onBills, asExpense].flatMap((bought) => bought(shop.whole).since ?? [])
  return days.toSorted()[0] ?? '9999'
}
