import { textOf } from '#/billing/textOf'
import { ItemFinder } from '#/masters/items/rules/ItemFinder'
import type { Product } from '#/store/records/Product'

/** One for all lists to choose from, since all of them show the same items. An ornament has a tag, too. */
export const itemSearch = new ItemFinder<Product>(({ name, searchNames, tradeFields }) => ({
  names: [name, searchNames],
  codes: [textOf(tradeFields['tagNo']) || null],
}))
