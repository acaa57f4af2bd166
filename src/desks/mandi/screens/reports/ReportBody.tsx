import type { ReactNode } from 'react'
import { Answer } from '#/desks/kit/Answer'
import { useLoad } from '#/ui/page/useLoad'

interface ReportBodyProps<Report> {
  load: () => Promise<Report>
  /** All that the answer depends on. */
  question?: readonly unknown[]
  rows?: number
  children: (report: Report) => ReactNode
}

/** Asks the server for one report, and shows what came of it. */
export const ReportBody = <Report,>({
  load,
  question,
  rows = 6,
  children,
}: ReportBodyProps<Report>) => (
  <Answer load={useLoad(load, question)} rows={rows}>
    {children}
  </Answer>
)
