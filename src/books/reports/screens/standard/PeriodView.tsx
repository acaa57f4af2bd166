/*
 * Lets the user pick a period, loads a report for it and hands the reply to the caller with the
 * period in words. What stands below the report is drawn apart from the load.
 */
import type { ReactNode } from 'react'
import { trf } from '#/i18n/tr'
import { shortDate } from '#/ui/dates'
import { useLoad } from '#/ui/page/useLoad'
import { Loaded } from '#/books/reports/parts/Loaded'
import { usePeriod } from '#/books/reports/parts/usePeriod'
import type { DayRange } from '#/books/reports/rules/dayRange'
import type { PeriodChoice } from '#/books/reports/rules/insightRange'
import { wholeRange } from '#/books/reports/rules/wholeRange'

type Days = Required<DayRange>

interface PeriodViewProps<Reply> {
  start?: PeriodChoice
  /** What is chosen beside the period. */
  kind?: string
  ask: (days: Days) => Promise<Reply>
  /** Told the period in words. */
  renderReport: (reply: Reply, caption: string) => ReactNode
  /** Stands below the report, whatever becomes of it. */
  renderBelow?: (days: Days, caption: string) => ReactNode
}

/** A report of some days. */
export function PeriodView<Reply>({
  start = 'month',
  kind = '',
  ask,
  renderReport,
  renderBelow,
}: PeriodViewProps<Reply>) {
  const { range, picker } = usePeriod(start)
  // Fills the range to both ends. Without a range this stays falsy: nothing is asked, the caption
  // is empty and renderBelow is not called.
  const days = range && wholeRange(range)
  const caption = days ? trf('{0} to {1}', shortDate(days.from), shortDate(days.to)) : ''
  // `ask` is not among the keys, so whatever else it depends on must come in as `kind`, as the
  // party id does in Statement.
  const load = useLoad(days && (() => ask(days)), [kind, days?.from, days?.to])
  return (
    <>
      {picker}
      <Loaded load={load}>{(reply) => renderReport(reply, caption)}</Loaded>
      {days && renderBelow?.(days, caption)}
    </>
  )
}
