import { createContext, useContext, useEffect, useRef } from 'react'
import { type LoadState, useLoad } from '#/ui/page/useLoad'

/** The lists stand beside the receipt, or behind it: they tell of what is done on it, too. */
export const DeskTurn = createContext({
  /** Another text each time that a receipt is opened, changed or left. */
  turn: '',
  next: () => {
    // Without a desk around it, a receipt has no lists beside it.
  },
})

/** What a section of the desk reads, and reads again after something was done on a receipt. */
export function useDeskLoad<T>(
  loader: () => Promise<T>,
  question: readonly unknown[] = [],
): LoadState<T> {
  const load = useLoad(loader, question)
  const { reload } = load
  const { turn } = useContext(DeskTurn)
  const seen = useRef(turn)
  useEffect(() => {
    if (seen.current !== turn) void reload()
    seen.current = turn
  }, [turn, reload])
  return load
}
