import { useDeferredValue, useMemo, useState } from 'react'
import { eq, sortBy } from '#/store/clauses'
import { products } from '#/store/database'
import type { Product } from '#/store/records/Product'
import { isAllSent } from '#/store/sync/marks'
import { useArriving } from '#/store/useArriving'
import { useQuery } from '#/store/useQuery'
import { listSearch } from '../list/listSearch'
import { useCategoryFilter } from '../useCategoryFilter'
import { useReadyFinder } from '../useReadyFinder'

const liveItems = () => products.query(eq('deleted_at', null), sortBy('name'))
const SHOWN = [
  ...(['name', 'aliases', 'barcode', 'sku', 'auto_part', 'category_id', 'not_for_sale'] as const),
  ...(['selling_price_paise', 'trade_fields', 'unit', 'brand', 'season', 'gender'] as const),
  ...(['server_id', 'sync_status', 'pending_op'] as const),
] as const

/**
 * The id by which the server may change an item. One that has something unsent, or refused, is left out:
 * what the phone sends of it later would undo the change.
 */
export const changeableId = (item: Product): string | null =>
  isAllSent(item) ? item.serverId : null

/** The items to choose from, narrowed by category, by what is typed and by more. */
export function useBulkItems(fits: (item: Product) => boolean = always) {
  const items = useQuery(liveItems, [], SHOWN)
  const [search, setSearch] = useState('')
  const { chips, test } = useCategoryFilter()
  useReadyFinder(listSearch, items)
  // The key is drawn first, what it finds a moment later.
  const sought = useDeferredValue(search)
  const found = useMemo(
    () => items && listSearch.find(items, sought, { fits: (item) => test(item) && fits(item) }),
    [items, sought, test, fits],
  )
  /** What a new phone lacks is not new to the shop. */
  const isArriving = useArriving('products') && items?.length === 0
  return { items, isArriving, found, search, sought, setSearch, chips }
}

const always = () => true
