import { useEffect, useState } from 'react'
import { addVehicleEntry, type NewVehicleEntry, removeVehicleEntry } from './client'
import type { VehicleEntry } from './rules/vehicleList'
import { cachedVehicleList, onVehicleListChange, refreshVehicleList } from './vehicleListCopy'

async function add(entry: NewVehicleEntry): Promise<unknown> {
  const answer = await addVehicleEntry(entry)
  await refreshVehicleList()
  return answer
}

async function remove(id: string): Promise<unknown> {
  const answer = await removeVehicleEntry(id)
  await refreshVehicleList()
  return answer
}

/** What the shop has added to the list of vehicles; null until it has been read. */
export function useVehicleList(enabled = true) {
  const [entries, setEntries] = useState<readonly VehicleEntry[] | null>(enabled ? null : [])
  useEffect(() => {
    if (!enabled) return undefined
    let isShown = true
    const takeCopy = async () => {
      const kept = await cachedVehicleList()
      if (isShown) setEntries((known) => kept ?? known)
    }
    const takeFresh = async () => {
      const fresh = await refreshVehicleList()
      if (isShown) setEntries(fresh ?? [])
    }
    const stop = onVehicleListChange(() => void takeCopy())
    void takeCopy()
    void takeFresh()
    return () => {
      isShown = false
      stop()
    }
  }, [enabled])
  return { entries, add, remove }
}
