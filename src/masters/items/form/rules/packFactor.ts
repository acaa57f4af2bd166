import { ratioFactor } from '#/billing/packUnits'

/** So many of the one unit (the denominator) are as many of the other (the numerator). */
export interface UnitConversion {
  fromSymbol?: string
  toSymbol?: string
  numerator: number
  denominator: number
}

/** How many base units a pack holds by the shop's conversions; null where none links the two. */
export function factorFromConversions(
  conversions: readonly UnitConversion[],
  unit: string,
  baseUnit: string,
): string | null {
  const [pack, base] = [unit.trim().toUpperCase(), baseUnit.trim().toUpperCase()]
  for (const { fromSymbol, toSymbol, numerator, denominator } of conversions) {
    if (!numerator || !denominator) continue
    const [from, to] = [fromSymbol?.toUpperCase(), toSymbol?.toUpperCase()]
    if (from === pack && to === base) return ratioFactor(numerator, denominator)
    if (from === base && to === pack) return ratioFactor(denominator, numerator)
  }
  return null
}

const CLOTH_CODES = /^(5007|511[123]|520[89]|521[012]|5309|531[01]|540[78]|551[23456]|600[123456])/
const CLOTH_WORDS =
  /(^|[^a-z0-9])(fabrics?|cloth|suiting|shirting|lining|georgette|chiffon|muslin|crepe|kapda|kapad|per\s*(metres?|meters?))([^a-z0-9]|$)|कपड़ा|कपडा|કાપડ/i

/** "Tea 250 g", "ચા 250 ગ્રામ". */
const PACK_SIZE =
  /\d\s*((kgs?|gms?|grams?|g|ltr|lit(re|er)s?|l|ml)(?![a-z])|कि|ग्रा|ल[िी]|मि|एमएल|કિ|ગ્રા|લ[િી]|મિ|એમએલ)/i

/**
 * Cloth is sold by the metre and garments by the piece. What a grocer scans, or names with its size, is a packet:
 * counted in kilos, each scan would ask for its weight, and the bill of a packet would say "1 kg". Empty in any
 * other trade.
 */
export function defaultItemUnit(
  trade: string | null,
  { name, hsn, barcode = '' }: { name: string; hsn: string; barcode?: string },
): string {
  if (trade === 'kirana') return barcode.trim() || PACK_SIZE.test(name) ? 'PKT' : ''
  if (trade !== 'garments') return ''
  return CLOTH_CODES.test(hsn.trim()) || CLOTH_WORDS.test(name) ? 'MTR' : 'PCS'
}
