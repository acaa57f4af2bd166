/*
 * Gives documents their numbers and keeps each one in document_numbers, the table that both ways
 * of numbering share. Online, giveNumber reads the series, renders its next number and stores it.
 * Offline, a device gets a line from offlineLineOf and prints numbers itself, and
 * takeOfflineNumber later checks each against that line before storing it. Both count on from the
 * highest stored sequence.
 */
import { yearOf } from '../../src/net/country'
import { refuse } from '../frame/refusal'
import type { Shop } from '../frame/shop'
import { deviceNamed, type Device } from './devices'

/**
 * The primary key lets a sequence occur once in a series and year. The UNIQUE rule also stops two
 * series or years from rendering the same text for one document type.
 */
export const NUMBER_TABLES = `
  CREATE TABLE IF NOT EXISTS document_numbers (
    business_id TEXT NOT NULL,
    document_type TEXT NOT NULL,
    series TEXT NOT NULL,
    fiscal_year TEXT NOT NULL,
    sequence INTEGER NOT NULL,
    number TEXT NOT NULL,
    document_id TEXT NOT NULL,
    PRIMARY KEY (business_id, document_type, series, fiscal_year, sequence),
    UNIQUE (business_id, document_type, number)
  ) STRICT, WITHOUT ROWID;
`

/**
 * Series INV, year 2026-27 and sequence 7 give INV/26-27/0007, which is 14 characters.
 */
export const USUAL_FORMAT = '{SERIES}/{FYSHORT}/{N:4}'
/** Shorter, since a device's series is longer: a number has at most 16 characters. */
const DEVICE_FORMAT = '{SERIES}/{YY}/{N:4}'
const LONGEST_NUMBER = 16

export interface NumberSeries {
  documentType: string
  series: string
  fiscalYear: string
  numberFormat: string
  /** The number that the owner wants next; one that was given already is never given again. */
  nextNumber: number
}

interface Document {
  documentType: string
  id: string
  /** Decides the fiscal year, in which every series starts at 1 again. */
  date: string
}

/** "2026-27" for a day from April 2026 to March 2027, in India. */
export function fiscalYearOf(time: number): string {
  // The remainder keeps the second part at two digits: 2099 gives 2099-00, and 2108 gives 2108-09.
  const first = yearOf(time)
  return `${first}-${String((first + 1) % 100).padStart(2, '0')}`
}

export function renderNumber(format: string, series: string, year: string, sequence: number) {
  // Padding only widens: {N:4} turns 7 into 0007 but leaves 12345 whole.
  return format.replace(/\{(\w+)(?::([1-9]))?\}/g, (whole, name: string, digits?: string) => {
    if (name === 'N') return String(sequence).padStart(Number(digits ?? 1), '0')
    const parts: Record<string, string> = {
      SERIES: series,
      FY: year,
      FYSHORT: year.slice(2),
      YYYY: year.slice(0, 4),
      YY: year.slice(2, 4),
    }
    // An unknown name, or a width on anything but N, stays in the text with its braces, which
    // giveNumber then refuses.
    return digits ? whole : (parts[name] ?? whole)
  })
}

export function highestNumber(shop: Shop, documentType: string, series: string, year: string) {
  // An aggregate without GROUP BY returns one row even for an empty series, and coalesce makes
  // that 0, so the first number is 1.
  return shop.row<{ highest: number }>(
    `SELECT coalesce(max(sequence), 0) AS highest FROM document_numbers
     WHERE business_id = :business AND document_type = :documentType
       AND series = :series AND fiscal_year = :year`,
    { documentType, series, year },
  )!.highest
}

export function seriesOf(
  shop: Shop,
  documentType: string,
  series: string,
  fiscalYear: string,
): NumberSeries {
  // The kept record may be absent. Its nextNumber can only move the series forward: with 12 as the
  // highest given, a kept 50 gives 50, but a kept 5 gives 13.
  const kept = shop
    .records<NumberSeries>('numberSeries')
    .first({ documentType, series, fiscalYear })
  const highest = highestNumber(shop, documentType, series, fiscalYear)
  return {
    documentType,
    series,
    fiscalYear,
    numberFormat: kept?.numberFormat ?? USUAL_FORMAT,
    nextNumber: Math.max(kept?.nextNumber ?? 1, highest + 1),
  }
}

/** The next number of the series, which the document has from now on. */
export function giveNumber(shop: Shop, series: string, document: Document): string {
  if (/^(INV[MDP][1-9]\d*|mob|desk)$/i.test(series)) {
    refuse(422, 'SERIES_RESERVED', `The series ${series} belongs to a device. Choose another one.`)
  }
  // The document's own date counts, so one dated in March but entered in April still continues the
  // old year.
  const fiscalYear = fiscalYearOf(Date.parse(document.date))
  const { numberFormat, nextNumber } = seriesOf(shop, document.documentType, series, fiscalYear)
  const number = renderNumber(numberFormat, series, fiscalYear, nextNumber)
  // Checked before anything is stored, so a refused number uses up no sequence.
  if (number.length > LONGEST_NUMBER || !/^[A-Za-z0-9/-]+$/.test(number)) {
    return refuse(
      422,
      'NUMBER_TOO_LONG',
      `The next number, ${number}, is longer than the 16 characters that GST allows. Change its format.`,
    )
  }
  keepNumber(shop, document, series, fiscalYear, nextNumber, number)
  return number
}

export interface OfflineLine {
  series: string
  numberFormat: string
  fiscalYear: string
  nextNumber: number
}

/** The numbers that a device may give to bills while it has no connection. */
export function offlineLineOf(shop: Shop, device: Device): OfflineLine {
  const series = `INV${device.offlineTag}`
  const fiscalYear = fiscalYearOf(shop.db.now())
  const nextNumber = highestNumber(shop, 'invoice', series, fiscalYear) + 1
  return { series, numberFormat: DEVICE_FORMAT, fiscalYear, nextNumber }
}

/** Takes the number that a bill was printed with, when the device's line agrees with it. */
export function takeOfflineNumber(
  shop: Shop,
  document: Document,
  given: { sequence: number; number: string },
): string {
  const device = deviceNamed(shop, shop.device)
  if (device?.state !== 'active') {
    return refuse(
      403,
      'OFFLINE_LINE_NOT_YOURS',
      'This phone may no longer use its own bill numbers.',
    )
  }
  const { series, numberFormat } = offlineLineOf(shop, device)
  // Worked out again from the bill's date, since the line's own year is that of today and the bill
  // may have been printed before April.
  const fiscalYear = fiscalYearOf(Date.parse(document.date))
  const { sequence, number } = given
  if (renderNumber(numberFormat, series, fiscalYear, sequence) !== number) {
    refuse(409, 'OFFLINE_NUMBER_MISMATCH', `${number} is not a number of this phone.`)
  }
  // Sequences must arrive without holes. If 7 is the highest stored, 8 is kept, 7 is refused as
  // taken and 9 as a gap, with the expected 8 sent along.
  const expected = highestNumber(shop, document.documentType, series, fiscalYear) + 1
  if (sequence < expected) {
    refuse(409, 'OFFLINE_NUMBER_TAKEN', `Another bill has the number ${number} already.`)
  }
  if (sequence > expected) {
    refuse(409, 'OFFLINE_NUMBER_GAP', `Bill ${expected} of this phone has to come first.`, {
      expected,
    })
  }
  keepNumber(shop, document, series, fiscalYear, sequence, number)
  return number
}

function keepNumber(
  shop: Shop,
  { documentType, id }: Document,
  series: string,
  year: string,
  sequence: number,
  number: string,
): void {
  // A plain INSERT, so a duplicate fails on the table's keys and never overwrites a number.
  shop.run(
    `INSERT INTO document_numbers (business_id, document_type, series, fiscal_year, sequence, number, document_id)
     VALUES (:business, :documentType, :series, :year, :sequence, :number, :id)`,
    { documentType, id, series, year, sequence, number },
  )
}
