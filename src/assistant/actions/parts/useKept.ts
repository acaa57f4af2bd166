import { useCallback, useContext, useState, useSyncExternalStore } from 'react'
import { InCard } from './CardMemory'

/**
 * `useState` for a card: it is still there when the sheet opens again. What only concerns the looks, such as
 * a search, needs no such memory.
 */
export function useKept<T>(
  name: string,
  start: () => T,
): [T, (change: T | ((now: T) => T)) => void] {
  const card = useContext(InCard)
  const [first] = useState(() => start)
  const value = useSyncExternalStore(card.subscribe, () => card.get(name, first))
  const set = useCallback((change: T | ((now: T) => T)) => card.set(name, change), [card, name])
  return [value, set]
}
