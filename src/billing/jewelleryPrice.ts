import { timesOver } from './rounding'
import { hundredthsOf } from './units'

/** Within these limits every product of a jewellery price is far below 2^53. */
export const JEWEL_MAX_RATE_PAISE = 5_000_000
export const JEWEL_MAX_MG = 99_999_999
export const JEWEL_MAX_BPS = 10_000

/** Two lakh rupees: from here on no cash is allowed, and above it a buyer needs a PAN. */
export const JEWEL_LAW_LIMIT_PAISE = 20_000_000

export type MakingMode = 'FLAT' | 'PER_GRAM' | 'PERCENT'

/** a × b ÷ c to the nearest integer, exactly. */
export const jewelMulDiv = timesOver

export function gramsToMg(value: unknown): number | null {
  const text = typeof value === 'number' ? String(value) : value
  const found = /^(\d{1,5})(?:\.(\d{1,3}))?$/.exec(typeof text === 'string' ? text.trim() : '')
  return found ? Number(found[1]) * 1000 + Number((found[2] ?? '').padEnd(3, '0')) : null
}

/** Always three decimals, as a jeweller's scale shows them. */
export function mgToGrams(mg: number): string {
  const rest = mg % 1000
  return `${(mg - rest) / 1000}.${String(rest).padStart(3, '0')}`
}

const isBlank = (value: unknown): boolean =>
  typeof value !== 'number' && (typeof value !== 'string' || value.trim() === '')

/** The weight of the metal alone, without stones and lac. */
export function netWeightOf(gross: unknown, less: unknown): string | null {
  const [whole, off] = [gramsToMg(gross), isBlank(less) ? 0 : gramsToMg(less)]
  return whole === null || off === null || off > whole ? null : mgToGrams(whole - off)
}

const isRate = (ratePaise: number): boolean =>
  Number.isInteger(ratePaise) && ratePaise >= 1 && ratePaise <= JEWEL_MAX_RATE_PAISE

export interface JewelInput {
  /** Grams of metal. */
  netWt: string | number | null | undefined
  /** The day's price of one gram. */
  ratePaise: number
  /** Rupees for the piece or for a gram, or per cent of the metal's value. */
  making?: string | number | null | undefined
  makingMode?: string | null | undefined
  /** Rupees. */
  stoneValue?: string | number | null | undefined
}

export interface JewelPrice {
  netMg: number
  ratePaise: number
  metalPaise: number
  makingPaise: number
  stonePaise: number
  unitPricePaise: number
}

export function jewelleryPrice(input: JewelInput): JewelPrice | null {
  const { ratePaise } = input
  const netMg = gramsToMg(input.netWt)
  if (netMg === null || !isRate(ratePaise)) return null
  const metalPaise = jewelMulDiv(netMg, ratePaise, 1000)
  const making = hundredthsOf(input.making)
  const stonePaise = hundredthsOf(input.stoneValue)
  if (making === null || stonePaise === null) return null
  const makingPaise = makingCharge(input.makingMode || 'FLAT', making, netMg, metalPaise)
  if (makingPaise === null) return null
  const unitPricePaise = metalPaise + makingPaise + stonePaise
  return { netMg, ratePaise, metalPaise, makingPaise, stonePaise, unitPricePaise }
}

function makingCharge(
  mode: string,
  making: number,
  netMg: number,
  metalPaise: number,
): number | null {
  if (mode === 'FLAT') return making
  if (mode === 'PER_GRAM' && making <= JEWEL_MAX_RATE_PAISE) {
    return jewelMulDiv(netMg, making, 1000)
  }
  if (mode === 'PERCENT' && making <= JEWEL_MAX_BPS) return jewelMulDiv(metalPaise, making, 10_000)
  return null
}

export interface OldGoldValue {
  grossPaise: number
  deductionPaise: number
  valuePaise: number
}

/** What the shop gives for old gold, after a percentage for melting and impurity. */
export function oldGoldValue(
  weight: unknown,
  ratePaise: number,
  deduction: unknown,
): OldGoldValue | null {
  const [mg, deductionBps] = [gramsToMg(weight), hundredthsOf(deduction)]
  if (mg === null || deductionBps === null || deductionBps > JEWEL_MAX_BPS) return null
  if (!isRate(ratePaise)) return null
  const grossPaise = jewelMulDiv(mg, ratePaise, 1000)
  const deductionPaise = jewelMulDiv(grossPaise, deductionBps, 10_000)
  return { grossPaise, deductionPaise, valuePaise: grossPaise - deductionPaise }
}

export const cashOverLimit = (earlierPaise: number, nowPaise: number): boolean =>
  nowPaise > 0 && earlierPaise + nowPaise >= JEWEL_LAW_LIMIT_PAISE

export const panNeededFor = (totalPaise: number, pan: unknown, gstin: unknown): boolean =>
  totalPaise > JEWEL_LAW_LIMIT_PAISE && isBlank(pan) && isBlank(gstin)
