import { eq } from '#/store/clauses'
import { products } from '#/store/database'
import type { Product } from '#/store/records/Product'
import { useQuery } from '#/store/useQuery'

/** How many sizes and colours an item has that are still sold. */
export const useSizesOf = (item: Product | undefined): number =>
  useQuery(
    // An item that is being added has none: no record has an empty id.
    () => products.query(eq('parent_product_id', item?.id ?? ''), eq('deleted_at', null)),
    [item?.id],
  )?.length ?? 0
