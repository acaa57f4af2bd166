import { qtyToMillis } from '#/billing/units'
import type { ReorderArticle, ReorderItem } from '#/masters/stock/inventory/client'
import { canOrder } from './canOrder'

/** A quantity as it may be typed, 0 too. */
export const reorderQtyOk = (text: string): boolean => /^\d+(\.\d{1,3})?$/.test(text.trim())

export const isAboveZero = (text: string): boolean => qtyToMillis(text) !== null

/** An article is ordered by its sizes, of those that some supplier has brought before. */
export const orderableSizes = ({ sizes }: ReorderArticle): ReorderArticle['sizes'] =>
  sizes.filter(({ supplier }) => supplier)

/** The sizes of an article that run low. */
export const sizesToOrder = ({ sizes }: ReorderArticle): ReorderArticle['sizes'] =>
  sizes.filter((size) => isAboveZero(size.suggested) && canOrder(size))

interface ReorderView {
  orderItems: readonly ReorderItem[]
  orderArticles: readonly ReorderArticle[]
  /** What runs low, and nobody is known to sell. */
  noSupplier: readonly string[]
  allArticles: readonly ReorderArticle[]
}

export function reorderView(
  items: readonly ReorderItem[],
  allArticles: readonly ReorderArticle[],
): ReorderView {
  const needed = allArticles.filter(({ suggested }) => isAboveZero(suggested))
  const isOrderable = (article: ReorderArticle) => orderableSizes(article).length > 0
  return {
    orderItems: items.filter(({ supplier }) => supplier),
    orderArticles: needed.filter(isOrderable),
    noSupplier: [
      ...items.filter(({ supplier }) => !supplier),
      ...needed.filter((article) => !isOrderable(article)),
    ].map(({ name }) => name),
    allArticles,
  }
}
