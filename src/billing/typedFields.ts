/** What edit screens make of a typed text when they save: a value, or null for a text that will not do. */

import { MOST_PAISE } from './mostPaise'
import { qtyToMillis, rupeesToPaise } from './units'

/** Whole basis points, at most 100 per cent; a percent sign at the end is welcome. */
export function percentToBps(text: string): number | null {
  const typed = text.trim().replace(/%$/, '').trim()
  const found = /^(\d{1,3})(?:\.(\d{1,2}))?$/.exec(typed)
  if (!found) return null
  const bps = Number(found[1]) * 100 + Number((found[2] ?? '').padEnd(2, '0'))
  return bps > 10_000 ? null : bps
}

/** A quantity in whole thousandths; null for nothing, and for more than ten digits before the point. */
export const milliOf = (text: string): number | null =>
  /^\s*\d{1,10}(\.|\s*$)/.test(text) ? qtyToMillis(text) : null

export function wholeNumber(text: string, largest: number): number | null {
  const typed = text.trim()
  const value = /^\d{1,6}$/.test(typed) ? Number(typed) : 0
  return value >= 1 && value <= largest ? value : null
}

/** What a box for a whole number keeps of a key. Without its point 2.5 would be 25: it stays, and is refused. */
export const wholeTyped = (text: string): string => text.replace(/[^\d.,]/g, '')

/** The last four digits of an account or a card. */
export const isLast4 = (text: string): boolean => /^\d{4}$/.test(text.trim())

export const isAccountNumber = (text: string): boolean => /^\d{6,20}$/.test(text.trim())

export const isIfsc = (text: string): boolean => /^[A-Z]{4}0[A-Z0-9]{6}$/i.test(text.trim())

/** The number that the GST portal gives for a filed return. */
export const isArn = (text: string): boolean => /^[A-Z0-9]{8,32}$/i.test(text.trim())

/** Long numbers are read, and compared with paper, four digits at a time. */
export const groupDigits = (text: string): string => text.replace(/(.{4})(?=.)/gs, '$1 ')

/** An amount as it is typed in rupees. Null also for one that no books take, such as a barcode in the wrong field. */
export function typedPaise(text: string): number | null {
  const paise = rupeesToPaise(text)
  return paise !== null && paise <= MOST_PAISE ? paise : null
}
