import { shopDay } from '../rules/shopClock'

const DAY_MS = 86_400_000
const DAYS = { today: 1, '7': 7, '30': 30 }
export type ReportPeriod = keyof typeof DAYS

/** The last days of the shop, today with them. */
export const daysOf = (period: ReportPeriod, now = Date.now()): { from: string; to: string } => ({
  from: shopDay(now - (DAYS[period] - 1) * DAY_MS),
  to: shopDay(now),
})
