import { trk } from '#/i18n/tr'
import { RATE_BASES, type RateBasis } from './lorryReceipt'

/** The most that a receipt can come to. */
export const LR_MAX_PAISE = 2_00_00_000_00

/** In thousandths of a kilogram. */
const UNITS = { KG: 1000n, QUINTAL: 100_000n, TON: 1_000_000n } as const

export const isRateBasis = (value: unknown): value is RateBasis =>
  RATE_BASES.some((basis) => basis === value)

/** A typed weight in thousandths of a kilogram. */
export function milliKg(text: string | null | undefined): bigint | null {
  const [, whole, decimals = ''] = /^(\d{1,9})(?:\.(\d{1,3}))?$/.exec(text?.trim() ?? '') ?? []
  return whole === undefined ? null : BigInt(whole + decimals.padEnd(3, '0'))
}

interface Rated {
  basis: RateBasis
  ratePaise: number | null | undefined
  weightKg?: string | null | undefined
  packages?: number | null | undefined
  minFreightPaise?: number | null | undefined
}

type Freight = { paise: number; problem?: never } | { problem: string; paise?: never }

/** Big integers, since the highest rate for the greatest weight is beyond what a number holds exactly. */
function rated({ basis, ratePaise, weightKg, packages }: Rated): bigint | string {
  if (!Number.isSafeInteger(ratePaise) || !ratePaise || ratePaise <= 0) {
    return trk('The rate must be more than 0')
  }
  const rate = BigInt(ratePaise)
  if (basis === 'TRIP') return rate
  if (basis === 'PACKAGE') {
    return packages && packages > 0
      ? rate * BigInt(packages)
      : trk('Type the number of packages to work out the freight from a rate per package')
  }
  const weight = milliKg(weightKg)
  if (!weight) return trk('Type the weight to work out the freight from a rate')
  const unit = UNITS[basis]
  return (2n * rate * weight + unit) / (2n * unit)
}

/** The freight by a rate, halves of a paisa going up, and never below the least that was agreed. */
export function rateFreightPaise(terms: Rated): Freight {
  const freight = rated(terms)
  if (typeof freight === 'string') return { problem: freight }
  const least = BigInt(Math.max(0, terms.minFreightPaise ?? 0))
  const paise = Number(freight < least ? least : freight)
  return paise > LR_MAX_PAISE
    ? { problem: trk('The freight is too large - check the rate and the weight') }
    : { paise }
}
