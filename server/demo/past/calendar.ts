import { dayPlus } from '#/billing/lawDays'

/** Before these days a household buys sweets and what goes into them: Holi, Raksha Bandhan, Janmashtami and Diwali. */
const FESTIVALS = new Set(
  `2026-03-04 2026-08-28 2026-09-04 2026-11-08
   2027-03-22 2027-08-17 2027-08-25 2027-10-29
   2028-03-11 2028-08-05 2028-08-13 2028-10-17
   2029-03-01 2029-08-23 2029-09-01 2029-11-05
   2030-03-20 2030-08-13 2030-08-21 2030-10-26`.split(/\s+/),
)

/** Uttarayan is on the same day each year. On such a day the grocer is with his family, too. */
export const isClosed = (day: string): boolean => day.endsWith('-01-14') || FESTIVALS.has(day)

export const isBeforeFestival = (day: string): boolean =>
  [1, 2, 3, 4, 5].some((days) => isClosed(dayPlus(day, days)))

/** Sunday is 0. */
export const weekdayOf = (day: string): number => new Date(`${day}T00:00:00Z`).getUTCDay()

/** Wages have come, and the month is bought for. */
export const isAfterPayDay = (day: string): boolean => dayOfMonth(day) <= 7

export const dayOfMonth = (day: string): number => Number(day.slice(8))

/** How many come to the shop beside those of a plain day. */
export const moreOn = (day: string): number =>
  ([0, 6].includes(weekdayOf(day)) ? 3 : 0) +
  (isAfterPayDay(day) ? 1 : 0) +
  (isBeforeFestival(day) ? 2 : 0)
