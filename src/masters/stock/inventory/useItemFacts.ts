import { useMemo } from 'react'
import { eq } from '#/store/clauses'
import { products } from '#/store/database'
import type { Product } from '#/store/records/Product'
import { useQuery } from '#/store/useQuery'

const liveItems = () => products.query(eq('deleted_at', null))
const SHOWN = ['server_id', 'unit', 'unit_rates', 'trade_fields', 'tracks_batches'] as const

/** What this phone knows of the items that the server lists, by their ids there. */
export function useItemFacts(): ReadonlyMap<string, Product> {
  const items = useQuery(liveItems, [], SHOWN)
  return useMemo(
    () => new Map(items?.flatMap((item) => (item.serverId ? [[item.serverId, item]] : []))),
    [items],
  )
}
