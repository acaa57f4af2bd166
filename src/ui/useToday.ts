import { useEffect, useState } from 'react'
import { indiaDay } from '../billing/indiaDay'
import { onActiveChange } from '../platform/appState'

const MINUTE_MS = 60_000

/** The time at which the screen was opened, and after midnight that of the new day: it may have new rates. */
export function useToday(): number {
  const [now, setNow] = useState(Date.now)
  useEffect(() => {
    const look = () => setNow((then) => (indiaDay(then) === indiaDay() ? then : Date.now()))
    const timer = setInterval(look, MINUTE_MS)
    // A phone that slept over midnight wakes up with yesterday on its screen.
    const stop = onActiveChange(look)
    return () => {
      clearInterval(timer)
      stop()
    }
  }, [])
  return now
}
