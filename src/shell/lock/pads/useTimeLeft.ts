import { useEffect, useReducer } from 'react'
import type { AppLockRecord } from '../rules/AppLockRecord'
import { waitLeft } from '../rules/lockout'

/** The milliseconds until a PIN is taken again, worked out every second while there are any. */
export function useTimeLeft(rec: AppLockRecord | null): number {
  const [, drawAgain] = useReducer((ticks: number) => ticks + 1, 0)
  const left = rec ? waitLeft(rec, Date.now()) : 0
  const isWaiting = left > 0
  useEffect(() => {
    if (!isWaiting) return undefined
    const timer = setInterval(drawAgain, 1000)
    return () => clearInterval(timer)
  }, [isWaiting])
  return left
}
