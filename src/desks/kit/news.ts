import { useEffect, useRef } from 'react'
import { useKeptWaiting } from '#/trade/parts/useKeptWaiting'

const listeners = new Set<() => unknown>()

/** Something of a desk was saved: whatever shows records reads them again. */
export function tellNews(): void {
  for (const listener of listeners) listener()
}

/** Reads again what was read before the last save, here or on another form that is open beside it. */
export function useNews(reload: () => unknown): void {
  useEffect(() => {
    listeners.add(reload)
    return () => void listeners.delete(reload)
  }, [reload])

  // What waited on this phone stands in the lists once it was sent.
  const waiting = useKeptWaiting().kept?.waiting.length ?? 0
  const before = useRef(waiting)
  useEffect(() => {
    if (waiting < before.current) reload()
    before.current = waiting
  }, [waiting, reload])
}
