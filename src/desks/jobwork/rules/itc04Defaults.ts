import { fyStartYear, yearName } from '#/billing/lawDays'
import type { Itc04Period } from '../client'

const yearOf = (day: string): number => fyStartYear(day) ?? 0

/** "2025-26" for a day from April 2025 to March 2026. */
export const fyOfDay = (day: string): string => yearName(yearOf(day))

interface Itc04Choices {
  /** This year and the one before. */
  fys: readonly [string, string]
  fy: string
  half: Exclude<Itc04Period, 'YEAR'>
}

export function itc04Defaults(day: string): Itc04Choices {
  const fy = fyOfDay(day)
  const month = Number(day.slice(5, 7))
  return {
    fys: [fy, yearName(yearOf(day) - 1)],
    fy,
    half: month >= 4 && month <= 9 ? 'H1' : 'H2',
  }
}
