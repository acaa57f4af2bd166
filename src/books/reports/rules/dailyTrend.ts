import { startOfDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'

/** How far the home screen looks back, today included. */
export const TREND_DAYS = 30

const DAY_MS = 86_400_000

export interface TrendDay {
  /** "2027-04-01", in India. */
  day: string
  salesPaise: number
}

/** The sales of each of the last days, today last, from what was sold at each moment. */
export function dailyTrend(
  sales: Iterable<readonly [soldAt: number, total: { total_paise: number }]>,
  today: string,
  days: number = TREND_DAYS,
): TrendDay[] {
  const trend = Array.from({ length: days }, (_, i) => ({
    day: addDays(today, i + 1 - days) ?? today,
    salesPaise: 0,
  }))
  // India keeps one offset all year: its days are equally long.
  const start = startOfDay(today) - (days - 1) * DAY_MS
  for (const [soldAt, { total_paise: paise }] of sales) {
    const entry = trend[Math.floor((soldAt - start) / DAY_MS)]
    if (entry) entry.salesPaise += paise
  }
  return trend
}
