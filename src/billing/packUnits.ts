import { isRecord } from '../net/isRecord'
import { timesOver } from './rounding'
import { millisToQtyString } from './units'

/** A larger unit that an item is bought or sold in: a box of 12, a bag of 25 kg. */
export interface PackOption {
  unit: string
  /** How many base units it holds, as text with up to six decimals. */
  factor: string
}

interface PackedItem {
  unit?: string | null | undefined
  unitRates?: readonly unknown[] | null | undefined
}

const MILLION = 1_000_000

/** The factor in millionths, or null for a text that is none or says zero. */
export function factorMillionths(text: string): number | null {
  const found = /^(\d{1,9})(?:\.(\d{1,6}))?$/.exec(text.trim())
  if (!found) return null
  return Number(found[1]) * MILLION + Number((found[2] ?? '').padEnd(6, '0')) || null
}

export const baseUnitOf = (item: PackedItem | null | undefined): string =>
  (item?.unit ?? '').trim().toUpperCase() || 'PCS'

export const isPackFactor = (text: string): boolean => factorMillionths(text) !== null

export function packOptions(item: PackedItem | null | undefined): PackOption[] {
  const options: PackOption[] = [{ unit: baseUnitOf(item), factor: '1' }]
  for (const entry of item?.unitRates ?? []) {
    const pack = packOf(entry)
    if (pack && !options.some(({ unit }) => unit === pack.unit)) options.push(pack)
  }
  return options
}

/** Unit rates are stored as JSON, so an entry may hold anything. */
function packOf(entry: unknown): PackOption | null {
  if (!isRecord(entry) || typeof entry.unit !== 'string') return null
  const unit = entry.unit.trim().toUpperCase()
  const factor = String(entry.factor).trim()
  return unit && isPackFactor(factor) ? { unit, factor } : null
}

export function factorMillis(factor: string): number | null {
  const millionths = factorMillionths(factor)
  return millionths === null ? null : Math.floor((millionths + 500) / 1000) || null
}

/**
 * What so many packs are in the item's own unit. A piece out of a box of 24 is no whole number of thousandths: with a
 * factor in those, 24 pieces would be more than the box. And 5 tablets of a strip of 15 are 0.333 strips: as 4.995
 * tablets they would come back to a shelf that has no fifth one to sell.
 */
export function inBaseUnit(qtyMillis: number, factor: string | null | undefined): number {
  if (!factor) return qtyMillis
  const millionths = factorMillionths(factor) ?? MILLION
  const millis = timesOver(qtyMillis, millionths, MILLION)
  const whole = Math.round(millis / 1000) * 1000
  const isWhole = millionths % MILLION === 0 && Math.abs(whole - millis) < millionths / MILLION
  return isWhole && whole !== 0 ? whole : millis
}

/** What a pack costs at so much for one of the item's own unit. */
export const packPaise = (paise: number, factor: string | null | undefined): number =>
  factor ? timesOver(paise, factorMillionths(factor) ?? MILLION, MILLION) : paise

/** The other way round: how many packs come to so much of the item's own unit. */
export const inPacks = (qtyMillis: number, factor: string | null | undefined): number =>
  factor ? timesOver(qtyMillis, MILLION, factorMillionths(factor) ?? MILLION) : qtyMillis

/** a ÷ b as a factor text; empty when the two make none. */
export function ratioFactor(a: number, b: number): string {
  if (!(a > 0 && b > 0)) return ''
  const millionths = Math.round((a * MILLION) / b)
  if (!Number.isSafeInteger(millionths) || millionths <= 0) return ''
  const rest = millionths % MILLION
  const whole = String((millionths - rest) / MILLION)
  return rest === 0 ? whole : `${whole}.${String(rest).padStart(6, '0').replace(/0+$/, '')}`
}

/** The quantity in base units that a quantity of packs comes to. */
export function packStockQuantity(qty: string, factor: string): string | null {
  const found = /^(\d{1,9})(?:\.(\d{1,3}))?$/.exec(qty.trim())
  const millionths = factorMillionths(factor)
  if (!found || millionths === null) return null
  const millis = Number(found[1]) * 1000 + Number((found[2] ?? '').padEnd(3, '0'))
  const product = millis * millionths
  if (!Number.isSafeInteger(product)) return null
  return millisToQtyString(Math.floor((product + MILLION / 2) / MILLION))
}

/** "24 PCS": what a quantity of packs adds to the stock. Null where the unit itself was chosen. */
export function packIntoStock(
  qty: string,
  pack: PackOption | null | undefined,
  baseUnit: string,
): string | null {
  if (!pack || Number(pack.factor) === 1) return null
  const inStock = packStockQuantity(qty, pack.factor)
  return inStock === null ? null : `${inStock} ${baseUnit}`
}

export function pickPack(options: readonly PackOption[], unit: string): PackOption | null {
  const wanted = unit.trim().toUpperCase()
  const found = options.find((option) => option.unit === wanted)
  return found && Number(found.factor) !== 1 ? { unit: found.unit, factor: found.factor } : null
}

export const packWire = (
  pack: PackOption | null | undefined,
): { unit?: string; unitFactor?: string } =>
  pack ? { unit: pack.unit, unitFactor: pack.factor.trim() } : {}

export function packOk(pack: PackOption | null | undefined): boolean {
  if (!pack) return true
  const { length } = pack.unit.trim()
  return length >= 1 && length <= 20 && isPackFactor(pack.factor)
}

/** Null when the packs do not come to whole pieces. */
export function packPieces(qty: string, factor = '1'): number | null {
  const pieces = packStockQuantity(qty, factor)
  return pieces !== null && /^\d+$/.test(pieces) ? Number(pieces) : null
}
