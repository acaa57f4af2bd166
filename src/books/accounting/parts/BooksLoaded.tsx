import type { ReactNode } from 'react'
import { tr } from '../../../i18n/tr'
import { isModuleOff } from '../../../net/refusals'
import { EmptyState, type EmptyStateProps } from '../../../ui/compact/EmptyState'
import { ErrorState } from '../../../ui/compact/ErrorState'
import { LoadingRows } from '../../../ui/compact/LoadingRows'
import { Note } from '../../../ui/compact/Note'
import { isForbidden, problemText } from '../../../ui/page/failures'
import type { LoadState } from '../../../ui/page/useLoad'

interface BooksLoadedProps<T> {
  load: LoadState<T>
  rows?: number
  isEmpty?: (answer: T) => boolean
  empty?: EmptyStateProps
  children: (answer: T) => ReactNode
}

/** What the books say, or why they say nothing. */
export function BooksLoaded<T>({ load, rows = 5, isEmpty, empty, children }: BooksLoadedProps<T>) {
  const { data, error, loading, reload } = load
  if (isForbidden(error)) {
    return (
      <Note>
        {isModuleOff(error)
          ? tr(
              'Accounting is switched off for this business. The owner can turn it on from the desktop.',
            )
          : tr(
              'Your account can bill, but not see the shop’s books. Ask the owner or your accountant for access.',
            )}
      </Note>
    )
  }
  if (data !== undefined)
    return empty && isEmpty?.(data) ? <EmptyState {...empty} /> : children(data)
  if (error) return <ErrorState body={problemText(error)} onRetry={() => void reload()} />
  return loading ? <LoadingRows rows={rows} /> : null
}
