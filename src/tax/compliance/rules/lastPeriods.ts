import { indiaDay } from '#/billing/indiaDay'
import { quarterOf } from '#/tax/returns/rules/returnPeriods'

/** The periods that the desk starts with: the last ones that are over. */

function monthsBack(now: number | Date, back: number): { month: number; year: number } {
  const [year = 0, month = 1] = indiaDay(now).split('-').map(Number)
  const months = year * 12 + month - 1 - back
  return { month: (months % 12) + 1, year: Math.floor(months / 12) }
}

export function lastMonthKey(now: number | Date = Date.now()): string {
  const { month, year } = monthsBack(now, 1)
  return `${String(month).padStart(2, '0')}${year}`
}

export function lastQuarterKey(now: number | Date = Date.now()): string {
  const { month, year } = monthsBack(now, 3)
  return `Q${quarterOf(month)}${year}`
}

/** Years run from April and are named by the one in which they start. */
export const lastFy = (now: number | Date = Date.now()): string =>
  `FY${monthsBack(now, 3).year - 1}`

export interface TaxHeads {
  igstPaise: number
  cgstPaise: number
  sgstPaise: number
  cessPaise: number
}

export const headsTax = (heads: TaxHeads): number =>
  heads.igstPaise + heads.cgstPaise + heads.sgstPaise + heads.cessPaise
