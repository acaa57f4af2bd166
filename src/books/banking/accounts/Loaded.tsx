/*
 * Chooses what stands in for an online load: the answer, nothing, an error with a retry, or
 * placeholder rows.
 */
import type { ReactNode } from 'react'
import { ErrorState } from '#/ui/compact/ErrorState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { problemText } from '#/ui/page/failures'
import type { useLoadOnline } from '#/ui/page/useLoadOnline'

interface LoadedProps<T> {
  load: ReturnType<typeof useLoadOnline<T>>
  children: (answer: T) => ReactNode
}

/** An answer about money. Offline nothing is said of what was never read. */
export function Loaded<T>({ load, children }: LoadedProps<T>) {
  const { online, data, error, reload } = load
  // Data comes first, so an answer at hand is shown even when offline or alongside an error.
  if (data !== undefined) return children(data)
  if (!online) return null
  if (error)
    return <ErrorState error={error} body={problemText(error)} onRetry={() => void reload()} />
  return <LoadingRows rows={4} />
}
