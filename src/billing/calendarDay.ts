import { isoDay } from './isoDay'

/** True for a day that the calendar has, written "YYYY-MM-DD". */
export const isIsoDate = (text: string): boolean => isoDay(text) !== null

/** The day on this phone's own calendar, which is what its user calls today. */
export function todayIso(now: number | Date = Date.now()): string {
  const here = new Date(now)
  const month = String(here.getMonth() + 1).padStart(2, '0')
  return `${here.getFullYear()}-${month}-${String(here.getDate()).padStart(2, '0')}`
}

export const isPostDated = (date: string, now: number | Date = Date.now()): boolean =>
  date.slice(0, 10) > todayIso(now)
