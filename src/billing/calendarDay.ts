import { indiaDay } from './indiaDay'
import { isoDay } from './isoDay'

/** True for a day that the calendar has, written "YYYY-MM-DD". */
export const isIsoDate = (text: string): boolean => isoDay(text) !== null

/** Today in India, as in the books, whatever time zone the phone is set to. */
export const todayIso = (now: number | Date = Date.now()): string => indiaDay(now)

export const isPostDated = (date: string, now: number | Date = Date.now()): boolean =>
  date.slice(0, 10) > todayIso(now)
