import { isMonth } from '#/billing/calendarDay'
import { trk } from '#/i18n/tr'

const DAY_MS = 86_400_000

const REASONS: Readonly<Record<string, string>> = {
  DAMAGED: trk('Damaged'),
  EXPIRED: trk('Expired'),
  THEFT: trk('Theft / missing'),
  WASTAGE: trk('Wastage'),
  OWN_USE: trk('Own use'),
  SAMPLE: trk('Free sample'),
  OTHER: trk('Other'),
}

/** Why goods left, in words; a reason that came later than this version is shown by its code. */
export const lossReasonWords = (code: string): string =>
  Object.hasOwn(REASONS, code) ? (REASONS[code] ?? code) : code

/** "2026-12" for a day in January 2027. */
export function lastMonthYm(day: string): string {
  const [year, month] = [Number(day.slice(0, 4)), Number(day.slice(5, 7))]
  return new Date(Date.UTC(year, month - 2, 1)).toISOString().slice(0, 7)
}

/** The first and the last day of a month "2026-12"; null for anything else. */
export function monthBounds(month: string): { from: string; to: string } | null {
  if (!isMonth(month)) return null
  const end = new Date(Date.UTC(Number(month.slice(0, 4)), Number(month.slice(5)), 0))
  return { from: `${month}-01`, to: end.toISOString().slice(0, 10) }
}

export const dayBefore = (day: string): string =>
  new Date(Date.parse(day) - DAY_MS).toISOString().slice(0, 10)

/** A day that the calendar has: not 31 April. */
export function isDay(text: string): boolean {
  const time = /^\d{4}-\d{2}-\d{2}$/.test(text) ? Date.parse(text) : Number.NaN
  return !Number.isNaN(time) && new Date(time).toISOString().startsWith(text)
}

export const paysBackLess = (suggested: number, amount: number | null): boolean =>
  amount !== null && amount < suggested
