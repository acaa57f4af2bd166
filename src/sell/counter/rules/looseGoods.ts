import { qtyToMillis } from '#/billing/units'

/** Goods in these are weighed or poured: the till asks how much. */
export const LOOSE_UNITS: readonly string[] = ['KGS', 'GMS', 'LTR', 'MLT']

export const isLooseUnit = (unit: string | null | undefined): boolean =>
  LOOSE_UNITS.includes((unit ?? '').trim().toUpperCase())

export const needsAmount = ({ unit }: { unit: string | null }): boolean => isLooseUnit(unit)

export const looseQtyOk = (text: string): boolean => qtyToMillis(text) !== null

/** A typed sum of money above 0, without grouping. */
export function amountToPaise(text: string): number | null {
  const found = /^(\d{1,9})(?:\.(\d{1,2}))?$/.exec(text.trim())
  if (!found) return null
  return Number(found[1]) * 100 + Number((found[2] ?? '').padEnd(2, '0')) || null
}

/**
 * How much somebody gets who asks for "sugar for fifty rupees". Rounding of the price makes a quantity
 * near the quotient fit better than the quotient itself, so its neighbours are tried too.
 */
export function qtyMillisForAmount(
  amountPaise: number,
  priceOf: (qtyMillis: number) => number | null,
): number | null {
  if (!Number.isSafeInteger(amountPaise) || amountPaise <= 0) return null
  const unitPaise = priceOf(1000)
  if (!unitPaise || unitPaise < 0) return null
  const guess = Math.round((amountPaise * 1000) / unitPaise)
  let best = { millis: 0, error: Infinity }
  for (let millis = Math.max(1, guess - 3); millis <= guess + 3; millis++) {
    const price = priceOf(millis)
    if (price === null) return null
    const error = Math.abs(price - amountPaise)
    if (error < best.error) best = { millis, error }
  }
  return 2 * best.error <= Math.ceil(unitPaise / 1000) + 2 ? best.millis : null
}
