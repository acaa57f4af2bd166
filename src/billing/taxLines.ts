/**
 * Gives one list of tax heads for server records of both shapes, which headPaise and gstPaiseOf
 * then read. A record with taxLines is used as it is, even when that list is empty; otherwise the
 * lines are built from the separate fields.
 */
type TaxHead = 'CGST' | 'SGST' | 'UTGST' | 'IGST' | 'CESS'

export interface TaxLine {
  head: TaxHead
  rateBps: number
  amountPaise: number
}

/** A bill or bill line of the server; an older one has a field for each head. */
export interface TaxedRecord {
  taxLines?: readonly TaxLine[] | null
  gstRateBps?: number | null
  cgstPaise?: number | null
  sgstPaise?: number | null
  utgstPaise?: number | null
  igstPaise?: number | null
  cessBps?: number | null
  cessPaise?: number | null
}

export function readTaxLines(record: TaxedRecord): readonly TaxLine[] {
  if (record.taxLines) return record.taxLines
  const rate = record.gstRateBps ?? 0
  // An odd rate leaves the larger half to the state: 25 gives 12 and 13.
  const centre = Math.floor(rate / 2)
  const heads: [TaxHead, number, number | null | undefined][] = [
    ['CGST', centre, record.cgstPaise],
    ['SGST', rate - centre, record.sgstPaise],
    ['UTGST', rate - centre, record.utgstPaise],
    ['IGST', rate, record.igstPaise],
    ['CESS', record.cessBps ?? 0, record.cessPaise],
  ]
  // Heads with a null, missing or zero amount drop out; a negative amount stays.
  return heads.flatMap(([head, rateBps, amountPaise]) =>
    amountPaise ? [{ head, rateBps, amountPaise }] : [],
  )
}

export const headPaise = (record: TaxedRecord, head: TaxHead): number =>
  readTaxLines(record).find((line) => line.head === head)?.amountPaise ?? 0

/** The GST of a record; cess is no GST. */
export const gstPaiseOf = (record: TaxedRecord): number =>
  readTaxLines(record).reduce(
    (sum, { head, amountPaise }) => (head === 'CESS' ? sum : sum + amountPaise),
    0,
  )
