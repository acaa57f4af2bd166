import { useRef } from 'react'
import { type LoadState } from './useLoad'
import { useLoadOnline } from './useLoadOnline'

interface LongerState<T> extends LoadState<T> {
  online: boolean
  /** Reads it again with one page more; what is there stays on the screen meanwhile. */
  showMore: () => void
}

/** As `useLoadOnline`, for what begins short: the loader is told how many pages are wanted. */
export function useLonger<T>(
  loader: ((pages: number) => Promise<T>) | null,
  question: readonly unknown[] = [],
): LongerState<T> {
  const pages = useRef(1)
  const load = useLoadOnline(loader && (() => loader(pages.current)), question)
  const showMore = () => {
    pages.current += 1
    void load.reload()
  }
  return { ...load, showMore }
}
