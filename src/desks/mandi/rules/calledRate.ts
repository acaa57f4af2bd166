import { formatPaise } from '#/billing/units'
import type { RateUnit } from './rateUnits'
import { gramsPerUnit } from './tare'

const WEIGHED = {
  KG: { grams: 1000, words: 'kg' },
  KG20: { grams: 20_000, words: '20 kg' },
  QTL: { grams: 100_000, words: 'quintal' },
} as const

/** ₹10 lakh a unit, far above what any produce fetches. */
const HIGHEST_RATE_PAISE = 10_00_000_00

export interface CalledRate {
  ratePaise: number
  rateUnit: RateUnit
}

interface Sold {
  unit: string
  quantityMilli: number
  bags: number
}

/** Why a rate cannot be billed as it was called, in English. */
interface RateProblem {
  code: string
  problem: string
}

/** As the application knows the sentence: a value that comes twice is one place of it. */
const worded = (sentence: string, ...values: (string | number)[]): string =>
  sentence.replace(/\{(\d)\}/g, (_, at) => String(values[Number(at)]))

const wholeOrNull = (part: number, whole: number): number | null => {
  const paise = part / whole
  return Number.isSafeInteger(paise) && paise > 0 ? paise : null
}

function inWholePaise({ ratePaise, rateUnit }: CalledRate, sold: Sold): number | RateProblem {
  const { unit, quantityMilli, bags } = sold
  const unitGrams = gramsPerUnit(unit)
  if (rateUnit === 'LOT' || (rateUnit === 'BAG' && unit === 'BAG')) return ratePaise
  if (rateUnit === 'BAG') {
    if (bags === 0) {
      return { code: 'BAGS_NEEDED', problem: 'Type the number of bags: the rate is per bag' }
    }
    return (
      wholeOrNull(ratePaise * bags * 1000, quantityMilli) ?? {
        code: 'RATE_NOT_WHOLE',
        problem: worded(
          '{0} bags at {1} a bag do not come to a whole number of paise per {2} for this weight. Type the rate per {2} or per quintal instead.',
          bags,
          formatPaise(ratePaise),
          unit,
        ),
      }
    )
  }
  if (unitGrams === null) {
    return {
      code: 'RATE_UNIT',
      problem: worded('This produce is counted in {0}, not by weight: type the rate per {0}', unit),
    }
  }
  const { grams, words } = WEIGHED[rateUnit]
  return (
    wholeOrNull(ratePaise * unitGrams, grams) ?? {
      code: 'RATE_NOT_WHOLE',
      problem: worded(
        // A lot that has come is sold in the unit in which it was weighed.
        '{0} per {1} does not come to a whole number of paise per {2}. Type the rate in whole rupees, or per {2}. Produce with the unit QTL takes such rates: change its unit under Items before the next arrival.',
        formatPaise(ratePaise),
        words,
        unit,
      ),
    }
  )
}

/**
 * Bills and pattis multiply the quantity by a rate in whole paise for one unit. A called rate that does not
 * come to that would give the buyer another amount than the auctioneer said.
 */
export function ratePerUnit(called: CalledRate, sold: Sold): number | RateProblem {
  const paise = inWholePaise(called, sold)
  return typeof paise !== 'number' || paise <= HIGHEST_RATE_PAISE
    ? paise
    : {
        code: 'RATE_TOO_HIGH',
        problem: `That rate per ${sold.unit} is more than the most one sale can carry`,
      }
}
