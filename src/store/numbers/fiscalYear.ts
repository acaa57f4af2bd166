import { yearOf } from '#/net/country'

/** The home country's fiscal year of a time, as in "2025-26". */
export function fiscalYearOf(time: number = Date.now()): string {
  const year = yearOf(time)
  return `${year}-${String((year + 1) % 100).padStart(2, '0')}`
}
