import { useDeferredValue, useMemo, useState } from 'react'
import { useVehicleFilter } from '#/desks/vehicles/parts/useVehicleFilter'
import { sizesTogether } from '#/sell/bill/rules/garmentSizes'
import { eq, sortBy } from '#/store/clauses'
import { products } from '#/store/database'
import type { Product } from '#/store/records/Product'
import { useQuery } from '#/store/useQuery'
import { useGrowing } from '#/ui/useGrowing'
import { useCategoryFilter } from '#/masters/items/useCategoryFilter'
import { listSearch } from '../listSearch'
import { useReadyFinder } from '#/masters/items/useReadyFinder'

const liveItems = () => products.query(eq('deleted_at', null), sortBy('name'))

/** All that a row shows or that an item is found by. */
const SHOWN = [
  ...(['name', 'aliases', 'salt_composition', 'auto_part', 'barcode', 'sku', 'hsn_code'] as const),
  ...(['category_id', 'not_for_sale', 'gst_rate_bps', 'gst_variant', 'gst_rate_changes'] as const),
  ...(['is_liquor', 'sync_status', 'drug_schedule', 'brand', 'trade_fields', 'unit'] as const),
  ...(['selling_price_paise', 'server_id', 'parent_product_id', 'variant_size'] as const),
] as const

/** A screenful: a key looks for no more than is drawn. */
const FIRST_ITEMS = 60

/** The shop's items by name, an article's sizes in their own order; undefined until the phone has looked. */
export function useItems(): readonly Product[] | undefined {
  const byName = useQuery(liveItems, [], SHOWN)
  return useMemo(() => byName && sizesTogether(byName), [byName])
}

/** Those that are typed for, in one category or all. */
export function useItemSearch(items: readonly Product[] | undefined) {
  const [search, setSearch] = useState('')
  const { chips, test: isInCategory } = useCategoryFilter()
  const { vehicles, fitsVehicle } = useVehicleFilter()
  const test = useMemo(
    () => (fitsVehicle ? (item: Product) => isInCategory(item) && fitsVehicle(item) : isInCategory),
    [isInCategory, fitsVehicle],
  )
  useReadyFinder(listSearch, items)
  // The key is drawn first, what it finds a moment later.
  const sought = useDeferredValue(search)
  const [most, showMore] = useGrowing(sought, FIRST_ITEMS)
  const found = useMemo(
    () => items && listSearch.find(items, sought, { most, fits: test }),
    [items, sought, most, test],
  )
  return { found, search, sought, setSearch, chips, vehicles, showMore }
}
