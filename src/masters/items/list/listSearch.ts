import type { Product } from '#/store/records/Product'
import { ItemFinder } from '../rules/ItemFinder'

/** The list finds by all that a label or a tag says, unlike a bill's picker, which wants the name. */
export const listSearch = new ItemFinder<Product>((item) => ({
  names: [item.name, item.searchNames, item.sku, item.articleNo, item.tradeFields['huid']],
  codes: [item.barcode],
}))
