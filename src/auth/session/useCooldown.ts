import { useCallback, useEffect, useState } from 'react'

/** Counts down the seconds until something may be asked for again. */
export function useCooldown(): { left: number; start: (seconds?: number) => void } {
  const [left, setLeft] = useState(0)
  useEffect(() => {
    if (left <= 0) return undefined
    const timer = setTimeout(() => setLeft(left - 1), 1000)
    return () => clearTimeout(timer)
  }, [left])
  const start = useCallback((seconds = 30) => setLeft(seconds), [])
  return { left, start }
}
