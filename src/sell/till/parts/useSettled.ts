import { useEffect, useState } from 'react'

/** A barcode reader types a key every few milliseconds, a person hardly ever two within this time. */
const QUIET_MS = 50

/**
 * What was typed, once the typing has paused. A code on its way to its Enter is so never searched for by
 * name, which would draw all the items anew for each of its digits.
 */
export function useSettled(typed: string, quietMs = QUIET_MS): string {
  const [settled, setSettled] = useState(typed)
  useEffect(() => {
    const timer = setTimeout(() => setSettled(typed), quietMs)
    return () => clearTimeout(timer)
  }, [typed, quietMs])
  return settled
}
