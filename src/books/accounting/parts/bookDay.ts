/*
 * Writes a day for reading, such as 5 Apr 2026.
 */
import { istDate } from '#/ui/dates'

export const bookDay = (day: string): string =>
  istDate(day, { day: 'numeric', month: 'short', year: 'numeric' })
