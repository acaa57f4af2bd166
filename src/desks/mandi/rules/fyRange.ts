import { fyStartYear } from '#/billing/lawDays'

/** The financial year of a day, or an earlier one. */
export function fyRange(day: string, yearsBack = 0): { from: string; to: string } {
  const start = (fyStartYear(day) ?? 0) - yearsBack
  return { from: `${start}-04-01`, to: `${start + 1}-03-31` }
}
