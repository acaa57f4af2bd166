import { isIsoDate } from './calendarDay'

/** Midnight UTC of a typed "YYYY-MM-DD" as an ISO time, or null when the calendar has no such day. */
export const isoDay = (text: string | null | undefined): string | null =>
  text && isIsoDate(text) ? `${text.trim()}T00:00:00.000Z` : null
