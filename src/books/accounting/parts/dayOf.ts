import { istDate } from '#/ui/dates'

/** "5 APR 2026", as the heads of the statements have it. */
export const dayOf = (day: string): string =>
  istDate(day, { day: 'numeric', month: 'short', year: 'numeric' }).toUpperCase()
