import { useMemo } from 'react'
import { useReadyFinder } from '#/masters/items/useReadyFinder'
import { sortBy } from '#/store/clauses'
import { products } from '#/store/database'
import type { Product } from '#/store/records/Product'
import { useQuery } from '#/store/useQuery'
import { notDeleted } from '#/store/writes/bills'
import { counterSearch, SEARCHED } from '../rules/searchHits'

const liveItems = () => products.query(notDeleted, sortBy('name'))

/** What a change of an item shows on the floor phone, and what it is found by. */
const WATCHED = [
  ...SEARCHED,
  'selling_price_paise',
  'mrp_paise',
  'unit',
  'variant_size',
  'variant_colour',
  'article_no',
  'drug_schedule',
  'tracks_batches',
  'not_for_sale',
  // For the total of a basket.
  'gst_rate_bps',
  'price_includes_tax',
  'server_id',
] as const

/** The shop's items by name; undefined until the phone has read them. */
export function useFloorItems(): {
  items: readonly Product[] | undefined
  byId: ReadonlyMap<string, Product>
} {
  const items = useQuery(liveItems, [], WATCHED)
  useReadyFinder(counterSearch, items)
  const byId = useMemo(() => new Map(items?.map((item) => [item.id, item])), [items])
  return { items, byId }
}
