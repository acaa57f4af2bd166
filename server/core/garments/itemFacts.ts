import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { categories } from '../items/categories'
import { categoryThen } from '../items/formerCategories'
import { type Product, products } from '../items/items'

/** Tells an item and its article, which knows what a size of it does not say. Each is read once. */
function itemFinder(shop: Shop): (id: string) => readonly Saved<Product>[] {
  const found = new Map<string, readonly Saved<Product>[]>()
  const find = (id: string | null | undefined) => (id && products(shop).find(id)) || null
  return (id) => {
    const known = found.get(id)
    if (known) return known
    const item = find(id)
    const both = [item, find(item?.parentProductId)].filter((one) => one !== null)
    found.set(id, both)
    return both
  }
}

/** Tells a fact of an item, such as its brand; null where nobody wrote any. */
export function factFinder(shop: Shop): (id: string, name: keyof Product) => string | null {
  const itemsOf = itemFinder(shop)
  return (id, name) => {
    const texts = itemsOf(id).map((item) => item[name])
    const text = texts.find((one) => typeof one === 'string' && one.trim() !== '')
    return typeof text === 'string' ? text.trim() : null
  }
}

/** Tells the category of an item, now or when a line of it was paid for: of a sub-category the one above it. */
export function topCategoryFinder(
  shop: Shop,
): (productId: string, moment?: string, lineId?: string) => string | null {
  const itemsOf = itemFinder(shop)
  const categoryOf = categoryThen(shop)
  const topOf = new Map(
    categories(shop)
      .list()
      .map(({ id, parentId }) => [id, parentId ?? id]),
  )
  return (productId, moment, lineId) => {
    const own = itemsOf(productId)
      .map((item) => categoryOf(item, moment, lineId))
      .find(Boolean)
    return own ? (topOf.get(own) ?? null) : null
  }
}
