import { indiaDay } from '#/billing/indiaDay'
import { type DayRange, monthBefore, typedRange } from './dayRange'

export type ReportPeriodChoice = 'default' | 'month' | 'lastMonth' | 'custom'

/**
 * The days of a choice. Null while the typed days are no period: figures of any other would stand under
 * them as if they were theirs.
 */
export function reportDates(
  choice: ReportPeriodChoice,
  from = '',
  to = '',
  now: number | Date = Date.now(),
): DayRange | null {
  const today = indiaDay(now)
  switch (choice) {
    case 'month':
      return { from: `${today.slice(0, 8)}01`, to: today }
    case 'lastMonth':
      return monthBefore(today)
    case 'custom':
      return typedRange(from, to)
    case 'default':
      return {}
  }
}
