import type { ReactNode } from 'react'
import { ErrorState } from '#/ui/compact/ErrorState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { errText } from '#/ui/doc/errText'
import { useLoad } from '#/ui/page/useLoad'

interface ReportBodyProps<Answer> {
  /** Null while it is not known yet what to ask. */
  load: (() => Promise<Answer>) | null
  /** All that the answer depends on. */
  question: readonly unknown[]
  rows?: number
  children: (answer: Answer) => ReactNode
}

/** Asks the server for one report, and shows what came of it. */
export function ReportBody<Answer>({
  load,
  question,
  rows = 6,
  children,
}: ReportBodyProps<Answer>) {
  const { data, error, reload } = useLoad(load, question)
  if (data !== undefined) return children(data)
  if (error) return <ErrorState body={errText(error)} onRetry={() => void reload()} />
  return load ? <LoadingRows rows={rows} /> : null
}
