/*
 * Supplies the products whose deleted_at is null, sorted by name, through a store query that is
 * also told which fields a bill row reads. Callers must handle undefined as well as an empty list.
 */
import { eq, sortBy } from '#/store/clauses'
import { products } from '#/store/database'
import type { Product } from '#/store/records/Product'
import { useQuery } from '#/store/useQuery'

const liveItems = () => products.query(eq('deleted_at', null), sortBy('name'))

/** All that a row of the bill reads of its item. */
const READ = [
  'name',
  'aliases',
  'salt_composition',
  'server_id',
  'hsn_code',
  'unit',
  'unit_rates',
  'selling_price_paise',
  'price_includes_tax',
  'gst_rate_bps',
  'gst_rate_changes',
  'gst_rate_slabs',
  'tracks_batches',
  'tracks_serials',
  'trade_fields',
] as const

export const useShopItems = (): readonly Product[] | undefined => useQuery(liveItems, [], READ)
