import { eq } from '#/store/clauses'
import { products } from '#/store/database'
import type { Product } from '#/store/records/Product'

/** The sizes and colours of an article. */
export const variantsOfItem = (parent: Product) =>
  products.query(eq('parent_product_id', parent.id), eq('deleted_at', null))

/** Whether an item is sold by size and colour, and cannot stand on a line itself. */
export const hasVariants = async (item: Product): Promise<boolean> =>
  item.parentProductId === null && (await variantsOfItem(item).count()) > 0
