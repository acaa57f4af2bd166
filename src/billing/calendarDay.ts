import { indiaDay } from './indiaDay'
import { isoDay } from './isoDay'

/** True for a day that the calendar has, written "YYYY-MM-DD". */
export const isIsoDate = (text: string): boolean => isoDay(text) !== null

/** True for a month written "YYYY-MM". */
export const isMonth = (value: unknown): value is string =>
  typeof value === 'string' && /^\d{4}-(0[1-9]|1[0-2])$/.test(value)

/** Today in India, as in the books, whatever time zone the phone is set to. */
export const todayIso = (now: number | Date = Date.now()): string => indiaDay(now)

export const isPostDated = (date: string, now: number | Date = Date.now()): boolean =>
  date.slice(0, 10) > todayIso(now)
