import { useCallback, useEffect, useRef, useState } from 'react'
import type { RestaurantFloor } from '../types/floor'
import { cachedFloor, freshFloor, onFloor } from './floor'

const EVERY_MS = 20_000

interface FloorView {
  /** Undefined until the phone has looked, null where there is none. */
  floor: RestaurantFloor | null | undefined
  /** It is the last one heard, and not the one of this moment. */
  stale: boolean
  refresh: () => Promise<void>
}

/** The floor for a screen or a sheet, kept current while it is shown. */
export function useFloor(online: boolean, active = true): FloorView {
  const [floor, setFloor] = useState<RestaurantFloor | null | undefined>(active ? undefined : null)
  const [stale, setStale] = useState(false)
  const isShown = useRef(false)

  const refresh = useCallback(async () => {
    const kept = await cachedFloor()
    if (isShown.current && kept) setFloor((before) => before ?? kept)
    const fresh = online ? await freshFloor() : null
    const last = fresh ?? (await cachedFloor())
    if (!isShown.current) return
    setStale(fresh === null)
    setFloor(last)
  }, [online])

  useEffect(() => {
    if (!active) return undefined
    isShown.current = true
    void refresh()
    const timer = setInterval(() => void refresh(), EVERY_MS)
    const stop = onFloor(setFloor)
    return () => {
      isShown.current = false
      clearInterval(timer)
      stop()
    }
  }, [active, refresh])

  return { floor, stale, refresh }
}
