import { useEffect } from 'react'
import type { ItemFinder, Searched } from './rules/ItemFinder'

const PAUSE_MS = 300

/** Once the screen is drawn, makes the search ready for its list: the first key must not wait for it. */
export function useReadyFinder<Item extends Searched>(
  finder: ItemFinder<Item>,
  items: readonly Item[] | undefined,
): void {
  useEffect(() => {
    if (!items) return undefined
    const timer = setTimeout(() => finder.follow(items), PAUSE_MS)
    return () => clearTimeout(timer)
  }, [finder, items])
}
