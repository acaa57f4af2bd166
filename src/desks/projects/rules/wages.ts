import { isoDay } from '#/billing/isoDay'
import { addDays as daysLater } from '#/billing/lawDays'
import { shareOf } from './measures'

/** The half days that a worker may be marked with: absent, half a day, a whole one. */
export const MUSTER_MARKS = [0, 1, 2] as const

const OT_HOURS_IN_DAY = 8
export const OT_MAX_MINUTES = 480

export const dayWagePaise = (halfDays: number, dailyPaise: number): number =>
  shareOf(dailyPaise, halfDays, 2)

/** Without a rate of his own, a worker's hour over is an eighth of his day. */
export const overtimePaise = (
  minutes: number,
  dailyPaise: number,
  hourPaise?: number | null,
): number =>
  hourPaise ? shareOf(minutes, hourPaise, 60) : shareOf(minutes, dailyPaise, OT_HOURS_IN_DAY * 60)

export const musterDayPaise = (
  halfDays: number,
  minutes: number,
  dailyPaise: number,
  hourPaise?: number | null,
): number => dayWagePaise(halfDays, dailyPaise) + overtimePaise(minutes, dailyPaise, hourPaise)

export const markLetter = (halfDays: number): 'A' | 'H' | 'P' =>
  halfDays >= 2 ? 'P' : halfDays === 1 ? 'H' : 'A'

/** Null where the calendar has no such day. */
export const addDays = (day: string, count: number): string | null =>
  isoDay(day) === null || day !== day.trim() ? null : daysLater(day, count)

/** The seven days from one onward. */
export const weekDays = (from: string): string[] =>
  [0, 1, 2, 3, 4, 5, 6].flatMap((later) => addDays(from, later) ?? [])

/** Weeks of work run from Monday to Sunday. */
export const mondayOf = (day: string): string =>
  addDays(day, 0 - ((new Date(`${day}T00:00:00Z`).getUTCDay() + 6) % 7)) ?? day

/** In hours: 100 minutes are "1.67". */
export const overtimeText = (minutes: number): string =>
  minutes === 0 ? '' : String(Math.round((minutes / 60) * 100) / 100)

/** Read back, those are 100 minutes again; null for what is no number of hours, or more than a day has. */
export function overtimeMinutes(typed: string): number | null {
  const text = typed.trim()
  if (text === '') return 0
  if (!/^\d{1,2}(\.\d{1,2})?$/.test(text)) return null
  const minutes = Math.round(Number(text) * 60)
  return minutes > OT_MAX_MINUTES ? null : minutes
}
