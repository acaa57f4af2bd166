import { plainAmount } from '#/billing/units'

/**
 * What the desks type and show: money in paise, rates in basis points, weights in grams, carats in
 * hundredths. A text that cannot be read exactly gives null, never a rounded value.
 */

function decimal(
  text: string,
  { whole, places, min, max }: { whole: number; places: number; min: number; max: number },
): number | null {
  const match = new RegExp(`^(\\d{1,${whole}})(?:\\.(\\d{1,${places}}))?$`).exec(text.trim())
  if (!match) return null
  const value = Number(`${match[1]}${(match[2] ?? '').padEnd(places, '0')}`)
  return value >= min && value <= max ? value : null
}

function count(text: string, digits: number, min: number, max: number): number | null {
  const typed = text.trim()
  if (!new RegExp(`^\\d{1,${digits}}$`).test(typed)) return null
  const value = Number(typed)
  return value >= min && value <= max ? value : null
}

export const paiseOfText = (text: string): number | null =>
  decimal(plainAmount(text), { whole: 9, places: 2, min: 0, max: 2_000_000_000 })

export const bpsOfPercent = (text: string): number | null =>
  decimal(text, { whole: 3, places: 2, min: 0, max: 10_000 })

/** Of a text in kilograms. */
export const gramsOfText = (text: string): number | null =>
  decimal(text, { whole: 4, places: 3, min: 1, max: 1_000_000 })

export const pointsOfCaratText = (text: string): number | null =>
  decimal(text, { whole: 6, places: 2, min: 1, max: 10_000_000 })

export const countOfText = (text: string): number | null => count(text, 8, 1, 10_000_000)

export const daysOfText = (text: string): number | null => count(text, 3, 0, 365)

/** As short as it can be written: 12.5, 0.05, 12. */
function shortest(value: number, places: number): string {
  const unit = 10 ** places
  const part = String(value % unit)
    .padStart(places, '0')
    .replace(/0+$/, '')
  const whole = Math.floor(value / unit)
  return part ? `${whole}.${part}` : String(whole)
}

export const textOfPaise = (paise: number): string => shortest(paise, 2)

export const percentOfBps = (bps: number): string => shortest(bps, 2)

export const kgOfGrams = (grams: number): string => shortest(grams, 3)

export const weightWords = (grams: number): string => `${kgOfGrams(grams)} kg`

const sign = (points: number): string => (points < 0 ? '-' : '')

/** Always with both decimals, as carats are written. */
export function caratText(points: number): string {
  const size = Math.abs(points)
  return `${sign(points)}${Math.floor(size / 100)}.${String(size % 100).padStart(2, '0')}`
}

/** As a box shows carats that may be typed over. */
export const caratBox = (points: number): string => sign(points) + shortest(Math.abs(points), 2)
