import { isIsoDate } from '#/billing/calendarDay'

export const TYRE_OLD_MONTHS = 36

/** Whole months between two days; null for a text that is no day. */
export function ageMonths(madeOn: string, today: string): number | null {
  if (!isIsoDate(madeOn) || !isIsoDate(today)) return null
  const monthOf = (day: string) => Number(day.slice(0, 4)) * 12 + Number(day.slice(5, 7))
  const isShort = today.slice(8, 10) < madeOn.slice(8, 10)
  return Math.max(monthOf(today) - monthOf(madeOn) - (isShort ? 1 : 0), 0)
}

export const tyreIsOld = (months: number): boolean => months > TYRE_OLD_MONTHS
