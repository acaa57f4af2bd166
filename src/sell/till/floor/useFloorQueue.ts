/*
 * Mirrors the stored floor queue in state. Each signal raises a counter, and the new count makes
 * the second effect read the queue again; until the first read ends, both lists are empty.
 */
import { useEffect, useState } from 'react'
import { readFloor, type FloorQueue } from './floorFile'
import { onFloorChange } from './floorSignal'

/** What waits on this phone, read again whenever it changes. */
export function useFloorQueue(shop: string): { queue: FloorQueue; changes: number } {
  const [queue, setQueue] = useState<FloorQueue>({ labels: [], baskets: [] })
  const [changes, setChanges] = useState(0)
  useEffect(() => onFloorChange(() => setChanges((count) => count + 1)), [])
  useEffect(() => {
    let gone = false
    void readFloor(shop).then((now) => {
      if (!gone) setQueue(now)
    })
    return () => {
      gone = true
    }
  }, [shop, changes])
  return { queue, changes }
}
