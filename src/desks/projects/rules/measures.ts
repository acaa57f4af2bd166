import { timesOver, timesOverDown } from '#/billing/rounding'
import { millisToQtyString, plainAmount, qtyToMillis } from '#/billing/units'

/**
 * Work is measured in whole thousandths of a unit, and travels as decimal text. A measurement may be taken
 * off: "-2" doors from a wall.
 */

export const BOQ_UNITS = [
  'SQFT',
  'SQM',
  'CUM',
  'RMT',
  'NOS',
  'KG',
  'MT',
  'LTR',
  'SET',
  'POINT',
  'DAY',
  'LS',
] as const
export type BoqUnit = (typeof BOQ_UNITS)[number]

/** The largest quantity that can be typed: 99,999,999.999. */
export const MEASURE_MAX_MILLI = 99_999_999_999
export const SITE_MAX_MILLI = MEASURE_MAX_MILLI

/** The highest retention, and how far above a line's contract quantity work may be measured. */
export const RETENTION_MAX_BPS = 2000
export const OVERRUN_MAX_BPS = 5000

const TYPED = /^\d{1,8}(\.\d{1,3})?$/

/** A typed quantity without the commas that group its digits, as amounts are read: "-1,240.5" is "-1240.5". */
export function plainQty(text: string): string {
  const typed = text.trim()
  return typed.startsWith('-') ? `-${plainAmount(typed.slice(1))}` : plainAmount(typed)
}

/** A quantity as it is typed, with nothing around it. */
export const measureMilli = (text: unknown): number | null =>
  typeof text === 'string' && TYPED.test(text) ? (qtyToMillis(text) ?? 0) : null

/** The same with blanks around it, and with a minus for what is taken off. */
export function signedMilli(text: unknown): number | null {
  const typed = typeof text === 'string' ? text.trim() : ''
  const size = measureMilli(typed.replace(/^-/, ''))
  return size !== null && typed.startsWith('-') ? 0 - size : size
}

export const milliText = (milli: number): string =>
  `${milli < 0 ? '-' : ''}${millisToQtyString(Math.abs(milli))}`

/** The most that may be measured to date on a line. */
export function cumulativeCapMilli(contractMilli: number, overrunBps: number): number {
  const allowed = Math.min(Math.max(Math.trunc(overrunBps) || 0, 0), OVERRUN_MAX_BPS)
  return timesOverDown(contractMilli, 10_000 + allowed, 10_000)
}

/** Why a quantity to date cannot be right, in English; null when it can. */
export function measureProblem(
  toDate: string,
  billed: string,
  contract: string,
  overrunBps: number,
): string | null {
  const milli = measureMilli(toDate)
  if (milli === null) return 'Type the quantity to date as a number (up to 3 decimals)'
  const billedMilli = measureMilli(billed) ?? 0
  if (milli < billedMilli) {
    return `The quantity to date cannot be less than the ${milliText(billedMilli)} already billed`
  }
  const contractMilli = measureMilli(contract)
  if (contractMilli === null) return null
  const cap = cumulativeCapMilli(contractMilli, overrunBps)
  if (milli <= cap) return null
  const more = `${milliText(milli)} is more than the contract quantity ${milliText(contractMilli)}`
  return overrunBps > 0
    ? `${more} with the ${overrunBps / 100}% allowed above it (${milliText(cap)})`
    : more
}

/** What a bill adds to what was billed before. */
export function thisBillQty(toDate: string, before: string): string | null {
  const [now, then] = [measureMilli(toDate), measureMilli(before)]
  return now === null || then === null || now < then ? null : milliText(now - then)
}

export function balanceQty(one: string, other: string): string | null {
  const [from, less] = [measureMilli(one), measureMilli(other)]
  return from === null || less === null ? null : milliText(from - less)
}

export const raLabel = (no: number): string => `RA-${no}`

/** A row of the measurement book: how many, and their measures. A minus takes off. */
export interface MeasuredRow {
  nos?: string | null
  length?: string | null
  breadth?: string | null
  height?: string | null
}

/** What a row comes to, rounded once; null when it cannot be read, or is out of reach. */
export function rowQtyMilli({ nos, length, breadth, height }: MeasuredRow): number | null {
  const given = [nos, length, breadth, height].filter((text) => text?.trim())
  if (given.length === 0) return null
  let product = 1n
  for (const text of given) {
    const milli = signedMilli(text)
    if (milli === null) return null
    product *= BigInt(milli)
  }
  const milli = Number(nearest(product, 1000n ** BigInt(given.length - 1)))
  return Math.abs(milli) > SITE_MAX_MILLI ? null : milli
}

/** Rounded to the nearest, a half away from zero. */
function nearest(value: bigint, divisor: bigint): bigint {
  const size = value < 0n ? -value : value
  const rounded = (2n * size + divisor) / (2n * divisor)
  return value < 0n ? -rounded : rounded
}

/** Why a row says nothing, in English; null when it does. */
export function mbRowProblem(row: MeasuredRow): string | null {
  const milli = rowQtyMilli(row)
  if (milli === null) {
    return 'Fill Nos, length, breadth or height with numbers of up to 8 digits and 3 places'
  }
  return milli === 0 ? 'The row comes to 0: check the numbers' : null
}

/** The nearest to value × by ÷ over, a half away from zero: less work is rounded as more work is. */
export const shareOf = (value: number, by: number, over: number): number => {
  const size = timesOver(Math.abs(value), Math.abs(by), over)
  return value < 0 !== by < 0 ? 0 - size : size
}

export const variationValuePaise = (milli: number, ratePaise: number): number =>
  shareOf(milli, ratePaise, 1000)
