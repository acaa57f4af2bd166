/*
 * Puts loaded figures into LoadedTab with one shared sentence for a refused account, so callers
 * only say how an answer is drawn.
 */
import type { ReactNode } from 'react'
import { tr } from '#/i18n/tr'
import { LoadedTab } from '#/ui/compact/LoadedTab'
import type { LoadState } from '#/ui/page/useLoad'

interface FiguresProps<T> {
  load: LoadState<T>
  /**
   * Passed on to LoadedTab, as 2 when the caller gives none.
   */
  rows?: number
  /**
   * A function of the answer, with the same T as the load, so the caller need not take the load
   * apart itself.
   */
  children: (answer: T) => ReactNode
}

/** Figures that the server worked out from the books. */
export function Figures<T>({ load, rows = 2, children }: FiguresProps<T>) {
  return (
    <LoadedTab load={load} rows={rows} refused={tr('Your account cannot see this. Ask the owner.')}>
      {children}
    </LoadedTab>
  )
}
