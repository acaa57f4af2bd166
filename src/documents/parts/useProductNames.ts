/*
 * Joins the phone's undeleted items and the shop's services into one lookup from a line's key to
 * its name and unit.
 */
import { useMemo } from 'react'
import { serviceKey } from '#/billing/serviceItem'
import { useServices } from '#/billing/services'
import { eq } from '#/store/clauses'
import { products } from '#/store/database'
import { useQuery } from '#/store/useQuery'

interface NameAndUnit {
  name: string
  unit: string
}

const liveItems = () => products.query(eq('deleted_at', null))

/** Names by the key of a document's line; undefined until the phone's items have been read. */
export function useProductNames(): ReadonlyMap<string, NameAndUnit> | undefined {
  const items = useQuery(liveItems, [], ['name', 'unit', 'server_id'])
  const services = useServices()
  return useMemo(() => {
    // An empty map would say that nothing has a name, so undefined is kept for "not read yet".
    if (!items) return undefined
    const names = new Map<string, NameAndUnit>()
    for (const { serverId, name, unit } of items) if (serverId) names.set(serverId, { name, unit })
    // Services may still be missing here; the map is then rebuilt once they arrive.
    for (const { id, name, unit } of services ?? []) {
      names.set(serviceKey(id), { name, unit: unit ?? '' })
    }
    return names
  }, [items, services])
}
