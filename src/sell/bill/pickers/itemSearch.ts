import { ItemFinder } from '#/masters/items/rules/ItemFinder'
import type { Product } from '#/store/records/Product'

/** One for all lists to choose from, since all of them show the same items. */
export const itemSearch = new ItemFinder<Product>(({ name, searchNames }) => ({
  names: [name, searchNames],
}))
