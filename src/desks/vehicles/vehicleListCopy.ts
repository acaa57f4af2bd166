import { database } from '../../store/database'
import { listVehicleEntries } from './client'
import type { VehicleEntry } from './rules/vehicleList'

const KEY = 'vehicle_list_v1'

const listeners = new Set<() => void>()

/** Told whenever the phone's copy was read anew. */
export function onVehicleListChange(listener: () => void): () => void {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

/** The phone's copy, or null without a readable one. */
export async function cachedVehicleList(): Promise<VehicleEntry[] | null> {
  try {
    const kept: unknown = JSON.parse((await database.kv.get(KEY)) ?? 'null')
    return Array.isArray(kept) ? (kept as VehicleEntry[]) : null
  } catch {
    return null
  }
}

/** The server's list, or the copy where it gives none. */
export async function refreshVehicleList(): Promise<VehicleEntry[] | null> {
  try {
    const { items } = await listVehicleEntries()
    await database.kv.set(KEY, JSON.stringify(items)).catch(() => {})
    for (const listener of listeners) listener()
    return items
  } catch {
    return cachedVehicleList()
  }
}
