import { useCallback, useEffect, useRef } from 'react'

/** The same function for ever, so that nothing is drawn again because of it. It does the latest work. */
export function useLatest<A extends unknown[], R>(work: (...args: A) => R): (...args: A) => R {
  const latest = useRef(work)
  useEffect(() => {
    latest.current = work
  })
  return useCallback((...args: A) => latest.current(...args), [])
}
