import { indiaDay } from '#/billing/indiaDay'
import type { DayRange } from './dayRange'

/** A range with both its days; the month so far where it names none. */
export function wholeRange({ from, to }: DayRange): Required<DayRange> {
  if (from && to) return { from, to }
  const today = indiaDay()
  return { from: `${today.slice(0, 8)}01`, to: today }
}
