import { useEffect, useState } from 'react'
import { syncNow } from '#/store/sync/syncNow'

/** The time for a board that hangs in the kitchen all evening. With each tick it hears what others have done. */
export function useClock(everyMs: number): number {
  const [now, setNow] = useState(Date.now)
  useEffect(() => {
    const tick = () => {
      setNow(Date.now())
      void syncNow()
    }
    tick()
    const timer = setInterval(tick, everyMs)
    return () => clearInterval(timer)
  }, [everyMs])
  return now
}
