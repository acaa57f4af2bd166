import { isPackFactor, ratioFactor } from '#/billing/packUnits'
import type { RateRow } from './pricingText'

export const TABLET_UNIT = 'PCS'
export const STRIP_UNIT = 'STRIP'
export const DEFAULT_TABLETS_PER_STRIP = '10'

const isUnit = (typed: string, unit: string): boolean => typed.trim().toUpperCase() === unit

export function tabletsPerStripOk(text: string): boolean {
  const typed = text.trim()
  return /^\d{1,4}$/.test(typed) && Number(typed) >= 2 && Number(typed) <= 1000
}

/** What a medicine costs and how it is packed, as typed. */
export interface Packed {
  unit: string
  price: string
  mrp: string
  rates: readonly RateRow[]
}

const inTablets = (strips: string, tablets: string): string =>
  isPackFactor(strips) ? ratioFactor(Number(strips) * Number(tablets), 1) : strips

/**
 * Stock in tablets, and the strip as a unit of its own. What was typed for a strip moves to its row:
 * left where it is, the price of ten tablets would be that of one. Null for a count that is none.
 */
export function applyStripPreset(packed: Packed, tablets: string): Packed | null {
  if (!tabletsPerStripOk(tablets)) return null
  const strip = packed.rates.find(({ unit }) => isUnit(unit, STRIP_UNIT))
  const wasStrip = isUnit(packed.unit, STRIP_UNIT)
  const others = packed.rates
    .filter(({ unit }) => !isUnit(unit, STRIP_UNIT) && !isUnit(unit, TABLET_UNIT))
    // A box of ten strips would else take ten tablets from the stock.
    .map((row) => (wasStrip ? { ...row, factor: inTablets(row.factor, tablets) } : row))
  const moved = (own: string | undefined, typed: string): string =>
    own?.trim() ? own : wasStrip ? typed : ''
  return {
    unit: TABLET_UNIT,
    price: wasStrip ? '' : packed.price,
    mrp: wasStrip ? '' : packed.mrp,
    rates: [
      ...others,
      {
        unit: STRIP_UNIT,
        factor: tablets.trim(),
        rate: moved(strip?.rate, packed.price),
        mrp: moved(strip?.mrp, packed.mrp),
      },
    ],
  }
}

export const stripPresetOn = (baseUnit: string, rates: readonly Pick<RateRow, 'unit'>[]): boolean =>
  isUnit(baseUnit, TABLET_UNIT) && rates.some(({ unit }) => isUnit(unit, STRIP_UNIT))
