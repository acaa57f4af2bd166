import { homeCountry } from '../net/country'
import { modulo, timesOver } from './rounding'

/**
 * Money is whole paise, a rate whole basis points (10000 is 100 per cent), a quantity whole
 * thousandths of a unit. A typed text becomes such an integer or null, never a guess.
 */

const MONEY = /^(\d+)(?:\.(\d{1,2}))?$/
const QUANTITY = /^(\d+)(?:\.(\d{1,3}))?$/
const PERCENT = /^(\d{1,3})(?:\.(\d{1,2}))?$/
const HUNDREDTHS = /^(\d{1,9})(?:\.(\d{1,2}))?$/

function scaled(text: string, pattern: RegExp, decimals: number): number | null {
  const found = pattern.exec(text)
  if (!found) return null
  const value = Number(found[1]) * 10 ** decimals + Number((found[2] ?? '').padEnd(decimals, '0'))
  return Number.isSafeInteger(value) ? value : null
}

const INDIAN = /^\d{1,3}(,\d{2})*,\d{3}$/
const THOUSANDS = /^\d{1,3}(,\d{3})+$/

/** A typed amount without the commas that group its digits; any other comma stays. */
export function plainAmount(text: string): string {
  const typed = text.trim()
  const [whole = ''] = typed.split('.')
  return INDIAN.test(whole) || THOUSANDS.test(whole)
    ? whole.replaceAll(',', '') + typed.slice(whole.length)
    : typed
}

/** "12,50" is refused: it is twelve and a half to whoever types it so, and would be booked as 1250. */
export const rupeesToPaise = (text: string): number | null => scaled(plainAmount(text), MONEY, 2)

export const qtyToMillis = (text: string): number | null => scaled(text.trim(), QUANTITY, 3) || null

export function percentDiscountPaise(amountPaise: number, text: string): number | null {
  const typed = text.trim()
  const bps = typed === '' ? 0 : scaled(typed, PERCENT, 2)
  return bps === null || bps > 10_000 ? null : timesOver(amountPaise, bps, 10_000)
}

/** Paise when the text is money, basis points when it is a percentage. */
export function hundredthsOf(value: unknown): number | null {
  const text = typeof value === 'number' && Number.isFinite(value) ? String(value) : value
  const typed = typeof text === 'string' ? text.trim() : ''
  return typed === '' ? 0 : scaled(typed, HUNDREDTHS, 2)
}

/** Western locales group by threes; in India only the last three digits do, the rest go by twos. */
export function grouped(digits: string, locale: string): string {
  const size = locale.endsWith('-IN') ? 2 : 3
  let rest = digits.slice(0, -3)
  let text = digits.slice(-3)
  while (rest) {
    text = `${rest.slice(-size)},${text}`
    rest = rest.slice(0, -size)
  }
  return text
}

/** "12,50,000" */
export const groupedCount = (count: number): string =>
  grouped(String(count), homeCountry().money.locale)

export function formatPaise(paise: number): string {
  const { symbol, minorUnits, locale } = homeCountry().money
  const amount = Math.abs(paise)
  const minor = amount % minorUnits
  const decimals = String(minorUnits - 1).length
  const whole = grouped(String((amount - minor) / minorUnits), locale)
  return `${paise < 0 ? '-' : ''}${symbol}${whole}.${String(minor).padStart(decimals, '0')}`
}

/** What is not told, because nobody knows it or this person may not, is a dash and no zero. */
export const paiseOrDash = (paise: number | null | undefined): string =>
  paise === null || paise === undefined ? '—' : formatPaise(paise)

export const formatRoundOff = (paise: number): string =>
  paise > 0 ? `+${formatPaise(paise)}` : formatPaise(paise)

/** The text put back into a money input. */
export function paiseToInput(paise: number): string {
  const amount = Math.abs(paise)
  const minor = amount % 100
  const decimals = minor === 0 ? '' : `.${String(minor).padStart(2, '0')}`
  return `${paise < 0 ? '-' : ''}${(amount - minor) / 100}${decimals}`
}

export function millisToQtyString(millis: number): string {
  const rest = millis % 1000
  const whole = String((millis - rest) / 1000)
  return rest === 0 ? whole : `${whole}.${String(rest).padStart(3, '0').replace(/0+$/, '')}`
}

/** A quantity as short as it can be written: "2.500" is 2.5, "3.000" is 3, and 100 stays. */
export function qtyText(quantity: number | string | null | undefined): string {
  const text = String(quantity ?? '').trim()
  return text.includes('.') ? text.replace(/\.?0+$/, '') : text
}

export const lineSubtotalPaise = (qtyMillis: number, unitPricePaise: number): number =>
  timesOver(qtyMillis, unitPricePaise, 1000)

/** What was sold in packs, counted in the item's own unit. */
export const baseQtyMillis = (qtyMillis: number, factorMillis: number): number =>
  timesOver(qtyMillis, factorMillis, 1000)

export const estimateTaxPaise = (amountPaise: number, rateBps: number): number =>
  timesOver(amountPaise, rateBps, 10_000)

export const estimateCessPaise = (
  amountPaise: number,
  rateBps: number | null | undefined,
): number => (rateBps ? estimateTaxPaise(amountPaise, rateBps) : 0)

/** What brings an amount to whole rupees: −49 to +50 paise, 50 going up. */
export function roundOffPaise(amountPaise: number): number {
  const rest = modulo(amountPaise, 100)
  if (rest === 0) return 0
  return rest >= 50 ? 100 - rest : -rest
}

/** What one side still owes in an exchange, in whole rupees. */
export function exchangeGapPaise(aPaise: number, bPaise: number): number {
  const gap = Math.abs(aPaise - bPaise)
  return gap + roundOffPaise(gap)
}
