/*
 * Chooses between an error with a retry, placeholder rows and the real content for one load. The
 * error is looked at first, so it wins even when older data is still held.
 */
import type { ReactNode } from 'react'
import { tr } from '#/i18n/tr'
import { isUnanswered } from '#/net/refusals'
import { ErrorState } from '#/ui/compact/ErrorState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import type { LoadState } from '#/ui/page/useLoad'

interface FromServerProps<T> {
  load: LoadState<T>
  rows: number
  children: (answer: T) => ReactNode
}

/** What only the server knows, or why it is not there. */
export function FromServer<T>({ load, rows, children }: FromServerProps<T>) {
  const { data, error, reload } = load
  if (error) {
    const body = isUnanswered(error) ? tr('This needs a connection.') : undefined
    return <ErrorState body={body} onRetry={() => void reload()} />
  }
  // Only undefined means still waiting. An empty list goes to children, which is where the screens
  // show that there is nothing.
  return data === undefined ? <LoadingRows rows={rows} /> : children(data)
}
