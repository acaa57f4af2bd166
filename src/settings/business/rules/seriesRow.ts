/*
 * Turns a saved series into the text of its boxes, and the typed text back into a change that
 * holds only what differs.
 */
import type { SeriesChange, SeriesRow } from './numbering'

export interface TypedRow {
  series: string
  nextNumber: string
  numberFormat: string
}

export const typedRowOf = ({ series, nextNumber, numberFormat }: SeriesRow): TypedRow => ({
  series,
  nextNumber: String(nextNumber),
  numberFormat: numberFormat ?? '',
})

/**
 * Null for an empty box, blanks, signs or more than nine digits; the caller then leaves the number
 * as it was.
 */
export const rowNumber = (text: string): number | null =>
  /^\d{1,9}$/.test(text) ? Number(text) : null

/** What was changed in a series; null when nothing was. */
export function seriesRowChange(row: SeriesRow, typed: TypedRow): SeriesChange | null {
  const series = typed.series.trim().toUpperCase()
  const numberFormat = typed.numberFormat.trim()
  const nextNumber = rowNumber(typed.nextNumber)
  // An emptied name keeps the old one. Typing " inv2 " over INV gives series INV2 with renamed
  // INV.
  const isRenamed = series !== '' && series !== row.series
  const changes = {
    ...(isRenamed && { renamed: row.series }),
    ...(numberFormat && numberFormat !== (row.numberFormat ?? '') && { numberFormat }),
    ...(nextNumber !== null && nextNumber !== row.nextNumber && { nextNumber }),
  }
  // Must come before the identifying fields are added, as those would make every change look
  // filled.
  if (Object.keys(changes).length === 0) return null
  const { documentType, fiscalYear } = row
  return { documentType, fiscalYear, series: series || row.series, ...changes }
}
