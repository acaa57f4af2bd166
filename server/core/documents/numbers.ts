import { indiaDay } from '#/billing/indiaDay'
import { yearName } from '#/billing/lawDays'
import { isCounting, LEGAL_NUMBER, renderNumber } from '#/settings/business/rules/seriesFormat'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { deviceNamed, type Device, speaksFor } from '../devices/devices'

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
    UNIQUE (business_id, document_type, fiscal_year, number)
  ) STRICT, WITHOUT ROWID;
`

/** The kinds of documents that have numbers, each with the series that its numbers come from at first. */
export const NUMBERED = {
  invoice: 'INV',
  quotation: 'QT',
  estimate: 'EST',
  proforma: 'PI',
  'credit-note': 'CN',
  'sales-debit-note': 'SDN',
  'debit-note': 'DN',
  'sales-order': 'SO',
  'delivery-challan': 'DC',
  'purchase-order': 'PO',
  'job-order': 'JO',
  'job-work': 'JW',
  'job-work-challan': 'JC',
  production: 'PE',
  'work-order': 'WO',
  'goods-load': 'GL',
  'weighbridge-slip': 'WB',
  grinding: 'GR',
  'consignment-note': 'LR',
  rental: 'RB',
  'room-stay': 'RS',
  'ra-bill': 'RA',
  patti: 'PT',
  'farmer-advance': 'FA',
  receipt: 'REC',
  payment: 'PAY',
  'purchase-bill': 'PB',
  'self-invoice': 'SI',
  'payment-voucher': 'PV',
} as const satisfies Record<string, string>

export type NumberedKind = keyof typeof NUMBERED

export const isNumberedKind = (kind: string): kind is NumberedKind => Object.hasOwn(NUMBERED, kind)

/** The tax office knows these by their number, its year and the GSTIN alone. */
export const REPORTED = [
  'invoice',
  'credit-note',
  'sales-debit-note',
  'delivery-challan',
] as const satisfies readonly NumberedKind[]

export const LONGEST_NUMBER = 16
export const USUAL_FORMAT = '{SERIES}/{FYSHORT}/{N:4}'
/** A transporter writes more receipts in a year than a shop writes bills. */
const FORMATS: Partial<Record<NumberedKind, string>> = {
  'consignment-note': '{SERIES}/{FYSHORT}/{N:5}',
}
export const formatOf = (kind: NumberedKind): string => FORMATS[kind] ?? USUAL_FORMAT
/** Shorter, since a device's series is longer: a number has at most 16 characters. */
const DEVICE_FORMAT = '{SERIES}/{YY}/{N:4}'

export interface NumberSeries {
  documentType: NumberedKind
  series: string
  fiscalYear: string
  numberFormat: string
  /** The number that the owner wants next; one that was given already is never given again. */
  nextNumber: number
}

interface Document {
  documentType: NumberedKind
  id: string
  /** Decides the fiscal year, in which every series starts at 1 again. */
  date: string
}

/** "2026-27" for a day from April 2026 to March 2027, in India. */
export function fiscalYearOf(time: number | string): string {
  const [year, month] = indiaDay(time).split('-').map(Number) as [number, number]
  return yearName(month >= 4 ? year : year - 1)
}

/**
 * CGST Rule 46(b): at most 16 letters, digits, hyphens and slashes. A lorry receipt is no GST document, and
 * has the code of its branch in front.
 */
export function isLegalNumber(number: string, kind: NumberedKind = 'invoice'): boolean {
  const isShort = number.length <= LONGEST_NUMBER || kind === 'consignment-note'
  return isShort && LEGAL_NUMBER.test(number)
}

export function highestNumber(
  shop: Shop,
  documentType: NumberedKind,
  series: string,
  year: string,
): number {
  return shop.row<{ highest: number }>(
    `SELECT coalesce(max(sequence), 0) AS highest FROM document_numbers
     WHERE business_id = :business AND document_type = :documentType
       AND series = :series AND fiscal_year = :year`,
    { documentType, series, year },
  )!.highest
}

export function seriesOf(
  shop: Shop,
  documentType: NumberedKind,
  series: string,
  fiscalYear: string,
): NumberSeries {
  const kept = shop
    .records<NumberSeries>('numberSeries')
    .list({ where: { documentType, series } })
    .filter((one) => one.fiscalYear <= fiscalYear)
    .toSorted((a, b) => (a.fiscalYear < b.fiscalYear ? 1 : -1))[0]
  const highest = highestNumber(shop, documentType, series, fiscalYear)
  const wanted = kept?.fiscalYear === fiscalYear ? kept.nextNumber : 1
  return {
    documentType,
    series,
    fiscalYear,
    // A new year begins at 1 again, and in the format that the shop chose once.
    numberFormat: kept?.numberFormat ?? formatOf(documentType),
    nextNumber: Math.max(wanted, highest + 1),
  }
}

const isTaken = (shop: Shop, documentType: NumberedKind, year: string, number: string): boolean =>
  shop.row(
    `SELECT 1 FROM document_numbers WHERE business_id = :business
       AND document_type = :documentType AND fiscal_year = :year AND number = :number`,
    { documentType, year, number },
  ) !== undefined

/** The same for whatever shop of the registration gave it, also before the owner wrote its numbers another way. */
function isTakenUnderGstin(
  shop: Shop,
  documentType: NumberedKind,
  year: string,
  number: string,
): boolean {
  const isReported = REPORTED.some((kind) => kind === documentType)
  return (
    isReported &&
    shop.row(
      `SELECT 1 FROM document_numbers WHERE business_id IN (
         SELECT other.id FROM records AS own JOIN records AS other
           ON other.kind = 'business' AND other.data ->> 'gstin' = own.data ->> 'gstin'
         WHERE own.business_id = :business AND own.id = :business AND own.kind = 'business'
       ) AND document_type = :documentType AND fiscal_year = :year AND number = :number`,
      { documentType, year, number },
    ) !== undefined
  )
}

const DEVICE_SERIES = /^(INV[MDP][1-9]\d*|mob|desk|pos)$/i

/** Whether numbers of the series, or written so, could be those that a device prints without a connection. */
export const isOfDevice = (series: string, number: string): boolean =>
  [series, number.split('/')[0] ?? ''].some((name) => DEVICE_SERIES.test(name))

/** The next number of the series, which the document has from now on. */
export function giveNumber(
  shop: Shop,
  document: Document,
  series: string = NUMBERED[document.documentType],
): string {
  const { documentType } = document
  const fiscalYear = fiscalYearOf(document.date)
  const { numberFormat, nextNumber } = seriesOf(shop, documentType, series, fiscalYear)
  let sequence = nextNumber
  let number = renderNumber(numberFormat, fiscalYear, sequence, series)
  if (isOfDevice(series, number)) {
    refuse(422, 'SERIES_RESERVED', `The series ${series} belongs to a device. Choose another one.`)
  }
  // Two series may be written alike.
  while (
    isCounting(numberFormat) &&
    (isTaken(shop, documentType, fiscalYear, number) ||
      isTakenUnderGstin(shop, documentType, fiscalYear, number))
  ) {
    number = renderNumber(numberFormat, fiscalYear, ++sequence, series)
  }
  if (!isCounting(numberFormat) || !isLegalNumber(number, documentType)) {
    return refuse(
      422,
      'BAD_NUMBER',
      `The next number, ${number}, is not one that GST allows on a bill. Change its format.`,
    )
  }
  keepNumber(shop, document, series, fiscalYear, sequence, number)
  return number
}

export interface OfflineLine {
  series: string
  numberFormat: string
  fiscalYear: string
  nextNumber: number
}

const seriesOfTag = (tag: string): string => `INV${tag}`

/** The numbers that a device may give to bills while it has no connection. */
export function offlineLineOf(shop: Shop, device: Device): OfflineLine {
  const series = seriesOfTag(device.offlineTag)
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
  if (device?.state !== 'active' || !speaksFor(shop, device)) {
    return refuse(
      403,
      'OFFLINE_LINE_NOT_YOURS',
      'This phone may no longer use its own bill numbers.',
    )
  }
  const fiscalYear = fiscalYearOf(document.date)
  const { sequence, number } = given
  const series = [device.offlineTag, ...(device.formerTags ?? [])]
    .map(seriesOfTag)
    .find((own) => renderNumber(DEVICE_FORMAT, fiscalYear, sequence, own) === number)
  if (!series) {
    return refuse(409, 'OFFLINE_NUMBER_MISMATCH', `${number} is not a number of this phone.`)
  }
  const expected = highestNumber(shop, document.documentType, series, fiscalYear) + 1
  if (sequence < expected || isTaken(shop, document.documentType, fiscalYear, number)) {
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
  shop.run(
    `INSERT INTO document_numbers (business_id, document_type, series, fiscal_year, sequence, number, document_id)
     VALUES (:business, :documentType, :series, :year, :sequence, :number, :id)`,
    { documentType, id, series, year, sequence, number },
  )
}

export interface NumberGiven {
  documentType: NumberedKind
  series: string
  date: string
  number: string
}

/**
 * Takes over a number that a customer has from this business, before it came back from a backup: given once more
 * within its year, two bills would have it. It stands for no document, since no return here counts that one.
 */
export function takeOverNumber(
  shop: Shop,
  { documentType, series, date, number }: NumberGiven,
  formats: readonly string[],
): void {
  const year = fiscalYearOf(date)
  const sequence = number
    .match(/\d+/g)
    ?.map(Number)
    .find((one) =>
      [...formats, formatOf(documentType), DEVICE_FORMAT].some(
        (format) => renderNumber(format, year, one, series) === number,
      ),
    )
  shop.run(
    `INSERT OR IGNORE INTO document_numbers
       (business_id, document_type, series, fiscal_year, sequence, number, document_id)
     VALUES (:business, :documentType, :series, :year, :sequence, :number, '')`,
    {
      documentType,
      series,
      year,
      number,
      sequence: sequence ?? highestNumber(shop, documentType, series, year) + 1,
    },
  )
}
