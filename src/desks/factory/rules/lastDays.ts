import { todayIso } from '#/billing/calendarDay'
import { addDays } from '#/billing/lawDays'
import type { Period } from '../client'

/** So many days, of which today is the last. */
export function lastDays(count: number): Period {
  const to = todayIso()
  return { from: addDays(to, 1 - count) ?? to, to }
}
