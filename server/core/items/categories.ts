/*
 * Keeps a shop's item categories, in two levels at most, and sums up sales and stock by them.
 * Adding and renaming look for a twin among the live ones first. Deleting only sets deletedAt, so
 * code that wants live categories has to go through liveCategories or liveOne. The summary joins
 * the rows of profitOf with the stock and cost of the items.
 */
import { onHand } from '../stock/stock'
import { costsOf } from '../figures/costs'
import { profitOf } from '../figures/profit'
import { products } from './items'
import type { Days } from '../books/voucher'
import { indiaDay } from '#/billing/indiaDay'
import type { Records } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { signedQuantity } from '../stock/stock'

export interface Category {
  name: string
  /**
   * Null for a top category, otherwise the id of one: addCategory refuses a parent that has a
   * parent.
   */
  parentId: string | null
  /** Phones learn of it by this: the record itself stays. */
  deletedAt: string | null
}

export const categories = (shop: Shop): Records<Category> =>
  shop.records<Category>('itemCategory', 'Category')

export const liveCategories = (shop: Shop) => categories(shop).list({ where: { deletedAt: null } })

/**
 * For comparing only: " Shoes" and "shoes" are one name, while the record keeps what was typed.
 */
const nameKey = (name: string): string => name.trim().toLowerCase()

/** Two with one name under one parent could not be told apart on a chip. */
function refuseTwin(shop: Shop, { name, parentId }: Omit<Category, 'deletedAt'>, id?: string) {
  // Leaving out the category's own id lets "shoes" be renamed to "Shoes". On adding there is no
  // id, so all live ones are compared.
  const isTwin = liveCategories(shop).some(
    (other) =>
      other.id !== id && other.parentId === parentId && nameKey(other.name) === nameKey(name),
  )
  if (isTwin) refuse(409, 'CATEGORY_EXISTS', 'There is a category of this name already.')
}

const liveOne = (shop: Shop, id: string) => {
  const category = categories(shop).get(id)
  return category.deletedAt
    ? refuse(404, 'CATEGORY_DELETED', 'This category was deleted.')
    : category
}

export function addCategory(shop: Shop, name: string, parentId: string | null) {
  if (parentId && liveOne(shop, parentId).parentId) {
    refuse(422, 'TWO_LEVELS', 'A sub-category cannot have sub-categories of its own.')
  }
  refuseTwin(shop, { name, parentId })
  return categories(shop).add({ name, parentId, deletedAt: null })
}

export function renameCategory(shop: Shop, id: string, name: string) {
  const { parentId } = liveOne(shop, id)
  refuseTwin(shop, { name, parentId }, id)
  return categories(shop).change(id, { name })
}

/** Its sub-categories go too; none of them may still be on an item. */
export function deleteCategory(shop: Shop, id: string) {
  const category = categories(shop).get(id)
  // Deleting it again changes nothing, and the first deletedAt stays.
  if (category.deletedAt) return category
  // One step down is enough, as there are only two levels.
  const gone = liveCategories(shop).filter((one) => one.id === id || one.parentId === id)
  const ids = new Set(gone.map((one) => one.id))
  // Inactive items do not hinder it. They keep the id of the deleted category, and categorySummary
  // puts them in the row without one.
  const isUsed = products(shop)
    .list({ where: { isActive: true } })
    .some(({ categoryId }) => categoryId && ids.has(categoryId))
  if (isUsed) {
    refuse(
      409,
      'CATEGORY_IN_USE',
      'Items are still in this category. Move them to another one first.',
    )
  }
  const deletedAt = new Date(shop.db.now()).toISOString()
  for (const one of gone) categories(shop).change(one.id, { deletedAt })
  return categories(shop).get(id)
}

const OTHER = 'Other'

/**
 * May write: where no live top category has this name, in whatever case, it adds one.
 */
export const otherCategory = (shop: Shop) =>
  liveCategories(shop).find(
    ({ name, parentId }) => !parentId && nameKey(name) === nameKey(OTHER),
  ) ?? addCategory(shop, OTHER, null)

/** What each category sold in a period, and what of it lies on the shelves now. */
export function categorySummary(shop: Shop, days: Days) {
  const sold = new Map(profitOf(shop, days, 'category').rows.map((row) => [row.key, row]))
  const today = indiaDay(shop.db.now())
  const costOf = costsOf(shop)
  const stock = onHand(shop)
  const known = liveCategories(shop)
  const ids = new Set(known.map(({ id }) => id))
  // By category id; the empty key gathers items with no category or a deleted one.
  const held = new Map<string, { itemCount: number; stockValuePaise: number }>()
  for (const item of products(shop).list()) {
    const key = item.categoryId && ids.has(item.categoryId) ? item.categoryId : ''
    const sums = held.get(key) ?? { itemCount: 0, stockValuePaise: 0 }
    held.set(key, sums)
    // An inactive item is not counted, but stock it still has adds to the value below.
    if (item.isActive) sums.itemCount++
    // Stock below zero adds nothing, so a shortage of one item does not lower the value of the
    // others.
    const millis = stock.get(item.id) ?? 0
    if (millis > 0) sums.stockValuePaise += costOf(item.id, today, millis) ?? 0
  }
  // Goods of a category that was deleted since are sold goods without one.
  const orphaned = [...sold].filter(([key]) => key && !ids.has(key)).map(([, row]) => row)
  // Nothing of a sub-category is added to its parent here. The row without an id takes the
  // orphaned sales too: 500 paise of its own and 300 orphaned make 800.
  const rowOf = (id: string, name: string, parentId: string | null) => {
    const own = [sold.get(id), ...(id ? [] : orphaned)].filter((row) => row !== undefined)
    return {
      categoryId: id || null,
      parentId,
      name,
      itemCount: held.get(id)?.itemCount ?? 0,
      soldQuantity: signedQuantity(own.reduce((sum, { millis }) => sum + millis, 0)),
      salesPaise: own.reduce((sum, { salesPaise }) => sum + salesPaise, 0),
      stockValuePaise: held.get(id)?.stockValuePaise ?? 0,
    }
  }
  const byName = known.toSorted((a, b) => a.name.localeCompare(b.name))
  // Each live sub-category finds its parent among these, because deleteCategory takes both
  // together.
  const tops = byName.filter(({ parentId }) => !parentId)
  return [
    ...tops.flatMap((top) => [
      rowOf(top.id, top.name, null),
      ...byName
        .filter(({ parentId }) => parentId === top.id)
        .map((child) => rowOf(child.id, child.name, top.id)),
    ]),
    rowOf('', '', null),
  ]
}
