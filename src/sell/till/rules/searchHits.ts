import { type FindOptions, ItemFinder } from '#/masters/items/rules/ItemFinder'
import type { Product } from '#/store/records/Product'

export type SearchedItem = Pick<
  Product,
  'name' | 'searchNames' | 'brand' | 'barcode' | 'sku' | 'autoPart' | 'tradeFields'
>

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

/** The items that somebody may mean, in the order given; all of them while nothing is typed. */
export const searchHits = <I extends SearchedItem>(
  items: readonly I[],
  query: string,
  options?: FindOptions<I>,
): I[] => counterSearch.find(items, query, options)
