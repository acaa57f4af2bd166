import { useMemo } from 'react'
import { eq, or } from '#/store/clauses'
import { products } from '#/store/database'
import { useQuery } from '#/store/useQuery'

const trackedItems = () =>
  products.query(eq('deleted_at', null), or(eq('tracks_serials', true), eq('tracks_batches', true)))

interface TrackedItems {
  /** Server ids of the items whose pieces have serial numbers. */
  serial: ReadonlySet<string>
  /** Server ids of the items that are kept in batches. */
  batch: ReadonlySet<string>
}

export function useTrackedItems(): TrackedItems {
  const items = useQuery(trackedItems, [], ['server_id', 'tracks_serials', 'tracks_batches'])
  return useMemo(() => {
    const known = (items ?? []).flatMap(({ serverId, tracksSerials, tracksBatches }) =>
      serverId ? { serverId, tracksSerials, tracksBatches } : [],
    )
    return {
      serial: new Set(known.filter((one) => one.tracksSerials).map((one) => one.serverId)),
      batch: new Set(known.filter((one) => one.tracksBatches).map((one) => one.serverId)),
    }
  }, [items])
}
