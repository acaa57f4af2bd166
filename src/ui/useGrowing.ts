import { useCallback, useEffect, useRef, useState } from 'react'

/** A list that was scrolled far grows by no more at a time: reading them would hold up the scrolling. */
const MOST_ADDED = 480

/**
 * How many of a long list are looked for, and what asks for more when its end is near. Another search
 * begins with the first ones again.
 */
export function useGrowing(of: string, first: number): [most: number, showMore: () => void] {
  const [grown, setGrown] = useState({ of, most: first })
  const most = grown.of === of ? grown.most : first
  const latest = useRef({ of, most })
  useEffect(() => {
    latest.current = { of, most }
  })
  // Always the same function, or every key would draw the list that has it.
  const showMore = useCallback(() => {
    const now = latest.current
    setGrown({ of: now.of, most: now.most + Math.min(now.most, MOST_ADDED) })
  }, [])
  return [most, showMore]
}
