import { millisToQtyString } from '#/billing/units'
import type { UnitRate } from '#/masters/items/rules/unitRates'

export interface RollCut {
  /** The unit of the roll, and how much of the item's own unit is on one. */
  pack: string
  size: string
  quantity: string
  left: string
  unit: string
}

/** A box of switches is opened: nobody cuts a piece off it. */
const PIECES = ['PCS', 'NOS', 'UNT', 'SET', 'PRS']

const AMOUNT = /^(\d{1,9})(?:\.(\d{1,3})0*)?$/

function millisOf(text: string): number {
  const [, whole = '', decimals = ''] = AMOUNT.exec(text.trim()) ?? []
  return whole === '' ? 0 : Number(whole) * 1000 + Number(decimals.padEnd(3, '0'))
}

const codeOf = (unit: string | null | undefined): string => (unit ?? '').trim().toUpperCase()

/** What a cut leaves of a new roll; null when whole rolls are sold or the item is not cut. */
export function rollCut(
  quantity: string,
  saleUnit: string | null | undefined,
  itemUnit: string | null | undefined,
  rates: readonly Pick<UnitRate, 'unit' | 'factor'>[],
): RollCut | null {
  const unit = codeOf(itemUnit)
  const sold = millisOf(quantity)
  if (unit === '' || PIECES.includes(unit) || sold === 0) return null
  if (![unit, ''].includes(codeOf(saleUnit))) return null
  const [largest] = rates
    .map((rate) => ({ pack: codeOf(rate.unit), size: millisOf(rate.factor) }))
    .filter(({ pack, size }) => pack !== '' && pack !== unit && size > 1000)
    .sort((a, b) => b.size - a.size)
  if (!largest || sold % largest.size === 0) return null
  return {
    pack: largest.pack,
    size: millisToQtyString(largest.size),
    quantity: millisToQtyString(sold),
    left: millisToQtyString(largest.size - (sold % largest.size)),
    unit,
  }
}
