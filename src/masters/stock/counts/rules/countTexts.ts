import { qtyText } from '#/billing/units'
import type { StockCountSheet } from '#/masters/stock/rules/countSheets'

/** What a box may hold while somebody types: digits, a point, and three more. */
export const isBeingTyped = (text: string): boolean => /^\d*(\.\d{0,3})?$/.test(text)

/** "+1.25" or "-2"; null where nothing differs. */
export function countDiffText(difference: string | null | undefined): string | null {
  const text = difference?.trim().replace(/^\+/, '') ?? ''
  if (/^-?0*\.?0*$/.test(text)) return null
  const short = qtyText(text)
  return short.startsWith('-') ? short : `+${short}`
}

/** Whoever counts without seeing what there should be. */
export const blindSheet = (sheet: StockCountSheet | null | undefined): boolean =>
  sheet?.canPost === false

/** A count that nobody has counted into may be ended by whoever began it. */
export const mayCancelCount = (sheet: StockCountSheet, waiting: number): boolean =>
  sheet.canPost !== false || (sheet.totals?.counted === 0 && waiting === 0)
