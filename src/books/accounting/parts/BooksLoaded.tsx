import type { ReactNode } from 'react'
import { tr } from '#/i18n/tr'
import { EmptyState, type EmptyStateProps } from '#/ui/compact/EmptyState'
import { LoadedTab } from '#/ui/compact/LoadedTab'
import type { LoadState } from '#/ui/page/useLoad'

interface BooksLoadedProps<T> {
  load: LoadState<T>
  rows?: number
  isEmpty?: (answer: T) => boolean
  empty?: EmptyStateProps
  children: (answer: T) => ReactNode
}

/** What the books say, or why they say nothing. */
export function BooksLoaded<T>({ load, rows = 5, isEmpty, empty, children }: BooksLoadedProps<T>) {
  return (
    <LoadedTab
      load={load}
      refused={tr(
        'Your account can bill, but not see the shop’s books. Ask the owner or your accountant for access.',
      )}
      off={tr(
        'Accounting is switched off for this business. The owner can turn it on from the desktop.',
      )}
      rows={rows}
    >
      {(answer) => (empty && isEmpty?.(answer) ? <EmptyState {...empty} /> : children(answer))}
    </LoadedTab>
  )
}
