import { useEffect, useReducer } from 'react'

/** The milliseconds until a moment, worked out again every second while there are any. */
export function useTimeLeft(until: number): number {
  const [, drawAgain] = useReducer((ticks: number) => ticks + 1, 0)
  const left = Math.max(0, until - Date.now())
  const isWaiting = left > 0
  useEffect(() => {
    if (!isWaiting) return undefined
    const timer = setInterval(drawAgain, 1000)
    return () => clearInterval(timer)
  }, [isWaiting])
  return left
}
