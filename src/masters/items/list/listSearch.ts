import type { Product } from '#/store/records/Product'
import { ItemFinder } from '../rules/ItemFinder'

/** By what a model, an ornament or a cloth is known beside its name. */
const KNOWN_BY = ['modelNo', 'tagNo', 'huid', 'designNo', 'quality']

/** The list finds by all that a label or a tag says, unlike a bill's picker, which wants the name. */
export const listSearch = new ItemFinder<Product>((item) => ({
  names: [
    item.name,
    item.searchNames,
    item.sku,
    item.articleNo,
    ...KNOWN_BY.map((key) => item.tradeFields[key]),
  ],
  codes: [item.barcode],
}))
