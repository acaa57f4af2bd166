import { isIsoDate } from '#/billing/calendarDay'
import { indiaDay } from '#/billing/indiaDay'

/** Days in India, "YYYY-MM-DD", first and last. Without them the server takes the report's usual period. */
export interface DayRange {
  from?: string
  to?: string
}

/** Changes with the period, for loads that hang on it. */
export const rangeKey = ({ from = '', to = '' }: DayRange): string => `${from}|${to}`

/**
 * What a kept answer is found again by. Without its name, the month that ended would stand offline as the
 * new one.
 */
export const periodName = (range: DayRange, now: number): string =>
  range.from && range.to ? rangeKey(range) : indiaDay(now).slice(0, 7)

/** The period of two typed days; null while they are none, or stand the wrong way round. */
export function typedRange(from: string, to: string): Required<DayRange> | null {
  const [first, last] = [from.trim(), to.trim()]
  return isIsoDate(first) && isIsoDate(last) && first <= last ? { from: first, to: last } : null
}

/** So many days ending with the day. */
export const daysUpTo = (day: string, count: number): Required<DayRange> => ({
  from: new Date(Date.parse(day) - (count - 1) * 86_400_000).toISOString().slice(0, 10),
  to: day,
})

function wholeMonth(day: string, back: number): Required<DayRange> {
  const [year, month] = [Number(day.slice(0, 4)), Number(day.slice(5, 7)) - back]
  const dayOf = (ms: number) => new Date(ms).toISOString().slice(0, 10)
  return {
    from: dayOf(Date.UTC(year, month - 1, 1)),
    to: dayOf(Date.UTC(year, month, 0)),
  }
}

/** The month that the day is in, to its last day. */
export const monthOf = (day: string): Required<DayRange> => wholeMonth(day, 0)

/** The month before the one that the day is in, whole. */
export const monthBefore = (day: string): Required<DayRange> => wholeMonth(day, 1)
