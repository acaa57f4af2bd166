import { indiaDay } from '#/billing/indiaDay'
import { fyStartYear } from '#/billing/lawDays'
import { type DayRange, daysUpTo, monthBefore, typedRange } from './dayRange'

export type PeriodChoice = 'month' | 'lastMonth' | 'last7' | 'last30' | 'fy' | 'custom'

/**
 * The days of a choice; no days for this month. Null while the typed days are no period: figures of any
 * other would stand under them as if they were theirs.
 */
export function insightRange(
  choice: PeriodChoice,
  from = '',
  to = '',
  now: number | Date = Date.now(),
): DayRange | null {
  const today = indiaDay(now)
  switch (choice) {
    case 'lastMonth':
      return monthBefore(today)
    case 'last7':
      return daysUpTo(today, 7)
    case 'last30':
      return daysUpTo(today, 30)
    case 'fy':
      return { from: `${fyStartYear(today)}-04-01`, to: today }
    case 'custom':
      return typedRange(from, to)
    case 'month':
      return {}
  }
}
