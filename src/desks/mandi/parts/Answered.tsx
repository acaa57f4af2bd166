import type { ReactNode } from 'react'
import { ErrorState } from '#/ui/compact/ErrorState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { errText } from '#/ui/doc/errText'
import type { LoadState } from '#/ui/page/useLoad'

interface AnsweredProps<T> {
  load: LoadState<T>
  /** How many rows stand for what is still to come. */
  rows: number
  children: (answer: T) => ReactNode
}

/** A view of the desk: the server's answer, or why there is none yet. */
export function Answered<T>({ load, rows, children }: AnsweredProps<T>) {
  const { data, error, reload } = load
  if (data !== undefined) return children(data)
  if (error) return <ErrorState body={errText(error)} onRetry={() => void reload()} />
  return <LoadingRows rows={rows} />
}
