/*
 * Wraps LoadedTab for the tabs of the books, supplying the refusal wording and choosing between an
 * empty state and the caller's children once an answer is there.
 */
import type { ReactNode } from 'react'
import { tr } from '#/i18n/tr'
import { EmptyState, type EmptyStateProps } from '#/ui/compact/EmptyState'
import { LoadedTab } from '#/ui/compact/LoadedTab'
import type { LoadState } from '#/ui/page/useLoad'

interface BooksLoadedProps<T> {
  load: LoadState<T>
  rows?: number
  /**
   * Works only together with empty: if either is left out, children draws the answer, even one
   * without rows.
   */
  isEmpty?: (answer: T) => boolean
  empty?: EmptyStateProps
  children: (answer: T) => ReactNode
}

/** What the books say, or why they say nothing. */
export function BooksLoaded<T>({ load, rows = 5, isEmpty, empty, children }: BooksLoadedProps<T>) {
  const refused = tr(
    'Your account can bill, but not see the shop’s books. Ask the owner or your accountant for access.',
  )
  return (
    <LoadedTab load={load} refused={refused} rows={rows}>
      {(answer) => (empty && isEmpty?.(answer) ? <EmptyState {...empty} /> : children(answer))}
    </LoadedTab>
  )
}
