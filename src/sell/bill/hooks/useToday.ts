import { useEffect, useState } from 'react'
import { indiaDay } from '../../../billing/indiaDay'

const MINUTE_MS = 60_000

/** The time at which the bill began, and after midnight that of the new day, which may have new rates. */
export function useToday(): number {
  const [now, setNow] = useState(Date.now)
  useEffect(() => {
    const timer = setInterval(() => {
      setNow((then) => (indiaDay(then) === indiaDay() ? then : Date.now()))
    }, MINUTE_MS)
    return () => clearInterval(timer)
  }, [])
  return now
}
