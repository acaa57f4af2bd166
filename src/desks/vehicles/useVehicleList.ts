/*
 * Keeps a copy of the shop's vehicle entries and hands it to screens together with the calls that
 * change it. A change goes to the server first and is followed by a refresh, so the copy is never
 * edited by hand.
 */
import { isRecord } from '#/net/isRecord'
import type { Keyed } from '#/net/requestHeaders'
import { keptCopy } from '#/store/keptCopy'
import {
  addVehicleEntry,
  listVehicleEntries,
  type NewVehicleEntry,
  removeVehicleEntry,
} from './client'
import type { VehicleEntry } from './rules/vehicleList'

const isEntry = (value: unknown): value is VehicleEntry =>
  isRecord(value) && typeof value.level === 'string' && typeof value.name === 'string'

/**
 * Entries are sifted one by one: of three, one without a name, two remain. A value that is no
 * array counts as unknown.
 */
const vehicleList = keptCopy<readonly VehicleEntry[]>({
  key: 'vehicle_list_v1',
  ask: async () => (await listVehicleEntries()).items,
  clean: (value) => (Array.isArray(value) ? value.filter(isEntry) : null),
})

export const cachedVehicleList = vehicleList.kept
export const refreshVehicleList = vehicleList.refresh

/**
 * A failed call throws before the refresh, which leaves the copy as it was.
 */
async function add(entry: NewVehicleEntry, keyed: Keyed): Promise<unknown> {
  const answer = await addVehicleEntry(entry, keyed)
  await refreshVehicleList()
  return answer
}

async function remove(id: string, keyed: Keyed): Promise<unknown> {
  const answer = await removeVehicleEntry(id, keyed)
  await refreshVehicleList()
  return answer
}

/** What the shop has added to the list of vehicles; null where nothing is known of it. */
export function useVehicleList(enabled = true) {
  return { entries: vehicleList.useCopy(enabled) ?? null, add, remove }
}
