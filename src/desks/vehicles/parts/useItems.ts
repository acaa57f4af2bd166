import { eq, sortBy } from '#/store/clauses'
import { matchesName } from '#/store/catalogue'
import { products } from '#/store/database'
import type { Product } from '#/store/records/Product'
import { useQuery } from '#/store/useQuery'
import { partNoHit } from '../rules/partNumbers'

const live = () => products.query(eq('deleted_at', null), sortBy('name'))

const SHORTEST_SEARCH = 2

/** Every item of the shop by its name; undefined until they are read. */
export const useItems = (): readonly Product[] | undefined =>
  useQuery(live, [], ['name', 'auto_part', 'server_id', 'sync_status', 'updated_at'])

export const isSearch = (text: string): boolean => text.trim().length >= SHORTEST_SEARCH

/** Whether a typed text means an item: by its name, its other names or one of its numbers. */
export const isFound = (item: Product, text: string): boolean =>
  matchesName(text, item.name, item.searchNames) || partNoHit(text, item.autoPart)
