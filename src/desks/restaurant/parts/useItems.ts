import { sortBy } from '#/store/clauses'
import { products } from '#/store/database'
import type { Product } from '#/store/records/Product'
import { useQuery } from '#/store/useQuery'
import { notDeleted } from '#/store/writes/bills'

const itemsByName = () => products.query(notDeleted, sortBy('name'))

/** An item that the server knows: only those can be in a recipe or a stock entry. */
export type KnownItem = Product & { serverId: string }

const isKnown = (item: Product): item is KnownItem => item.serverId !== null

export const useKnownItems = (): readonly KnownItem[] =>
  (useQuery(itemsByName, [], ['name', 'server_id', 'unit']) ?? []).filter(isKnown)
