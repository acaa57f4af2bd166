import { useEffect, useRef } from 'react'
import { useKeptWaiting } from '#/trade/parts/useKeptWaiting'

/** What waited on the phone for a connection stands in the list once it was sent. */
export function useReloadOnceSent(reload: () => Promise<void>): void {
  const waiting = useKeptWaiting().kept?.waiting.length ?? 0
  const before = useRef(waiting)
  useEffect(() => {
    if (waiting < before.current) void reload()
    before.current = waiting
  }, [waiting, reload])
}
