import { type FindOptions, ItemFinder } from '#/masters/items/rules/ItemFinder'
import type { Product } from '#/store/records/Product'

export type SearchedItem = Pick<
  Product,
  'name' | 'searchNames' | 'brand' | 'barcode' | 'sku' | 'autoPart' | 'tradeFields'
>

type SearchedSize = Pick<Product, 'name' | 'searchNames' | 'autoPart' | 'parentProductId'>
type Article = SearchedItem & Pick<Product, 'id' | 'serverId'>

/** The columns of an item that it is found by: a list to search in has to follow them. */
export const SEARCHED = [
  'name',
  'aliases',
  'salt_composition',
  'brand',
  'barcode',
  'sku',
  'auto_part',
  'trade_fields',
] as const

export const counterSearch = new ItemFinder<SearchedItem>(
  ({ name, searchNames, brand, barcode, sku, tradeFields }) => ({
    names: [name, searchNames, brand, tradeFields['modelNo']],
    codes: [barcode, sku],
  }),
)

/** Sizes and colours, in whose place the counter shows their article. */
export const sizeSearch = new ItemFinder<SearchedSize>(({ name, searchNames }) => ({
  names: [name, searchNames],
}))

/** The items that somebody may mean, in the order given; all of them while nothing is typed. */
export const searchHits = <I extends SearchedItem>(
  items: readonly I[],
  query: string,
  options?: FindOptions<I>,
): I[] => counterSearch.find(items, query, options)

/** The same where an article stands for its sizes: it is found by their names, too. */
export function articleHits<I extends Article>(
  items: readonly I[],
  sizes: readonly SearchedSize[],
  query: string,
  { most = Infinity, fits = () => true }: FindOptions<I> = {},
): I[] {
  const found = searchHits(items, query, { most, fits })
  const sought = query.trim() ? sizeSearch.find(sizes, query) : []
  if (sought.length === 0) return found
  const own = new Set(found)
  const articles = new Set(sought.map(({ parentProductId }) => parentProductId))
  const isMeant = (item: I) =>
    own.has(item) ||
    ((articles.has(item.id) || (item.serverId !== null && articles.has(item.serverId))) &&
      fits(item))
  return items.filter(isMeant).slice(0, most)
}
