import type { ReactNode } from 'react'
import { isModuleOff } from '#/net/refusals'
import { ErrorState } from './ErrorState'
import { LoadingRows } from './LoadingRows'
import { SwitchedOff } from './SwitchedOff'
import { isForbidden, problemText } from '../page/failures'
import { Note } from '../page/Note'
import type { LoadState } from '../page/useLoad'

interface LoadedTabProps<T> {
  load: LoadState<T>
  /** In place of the tab, for a role that may not see it. */
  refused: string
  rows?: number
  children: (answer: T) => ReactNode
}

/** What the server has kept, or why it is not there. */
export function LoadedTab<T>({ load, refused, rows, children }: LoadedTabProps<T>) {
  const { data, error, reload } = load
  if (isModuleOff(error)) return <SwitchedOff />
  if (isForbidden(error)) return <Note>{refused}</Note>
  if (data !== undefined) return children(data)
  if (error)
    return <ErrorState error={error} body={problemText(error)} onRetry={() => void reload()} />
  return <LoadingRows rows={rows} />
}
