import { useCallback, useEffect, useRef } from 'react'

/** A function that stays the same while what it does is always the latest, so that a list is not drawn anew for it. */
export function useSteady<A extends unknown[], R>(work: (...args: A) => R): (...args: A) => R {
  const latest = useRef(work)
  useEffect(() => {
    latest.current = work
  })
  return useCallback((...args: A) => latest.current(...args), [])
}
