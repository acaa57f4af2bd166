import { addDays } from '#/billing/lawDays'
import { fiscalYearOf } from '../documents/numbers'
import type { Days } from './voucher'

const LABEL = /^(\d{4})-(\d{2})$/

/** The days of a financial year such as "2026-27"; null when nothing is called so. */
export function daysOfYear(label: string): Days | null {
  const first = Number(LABEL.exec(label)?.[1])
  if (!first) return null
  const days = { from: `${first}-04-01`, to: `${first + 1}-03-31` }
  return fiscalYearOf(days.from) === label ? days : null
}

/** The financial year so far. */
export const yearUpTo = (day: string): Days => ({
  from: daysOfYear(fiscalYearOf(day))!.from,
  to: day,
})

/** Twelve months that end with a day. */
export const monthsUpTo = (day: string): Days => {
  const [year, rest] = [Number(day.slice(0, 4)), day.slice(4)]
  // From the 29th of February a year is counted as from the 28th.
  const sameDay = rest === '-02-29' ? `${year - 1}-02-28` : `${year - 1}${rest}`
  return { from: addDays(sameDay, 1)!, to: day }
}
