import type { Shop } from '../../frame/shop'
import { fromJson } from '../../frame/trusted'
import {
  isOfDevice,
  NUMBERED,
  type NumberedKind,
  type NumberSeries,
  takeOverNumber,
} from '../documents/numbers'
import type { KeptRecord } from './snapshots'

/** The last number of a series. It stands among the records of a copy, and in no shop. */
export const LAST_NUMBER = 'lastNumber'

interface LastNumber {
  type: string
  series: string
  year: string
  sequence: number
  number: string
}

/** Of every kind of paper: quotations, challans and receipts are in customers' hands, too. */
export function* lastNumbersOf(shop: Shop): Generator<KeptRecord> {
  const now = shop.db.stamp()
  const rows = shop.rows<LastNumber>(
    // SQLite takes the other columns from the row that has the highest.
    `SELECT document_type AS type, series, fiscal_year AS year, max(sequence) AS sequence, number
     FROM document_numbers WHERE business_id = :business
     GROUP BY document_type, series, fiscal_year`,
  )
  for (const row of rows) {
    const id = `${row.type} ${row.series} ${row.year}`
    const times = { created_at: now, updated_at: now }
    yield { kind: LAST_NUMBER, id, ...times, made_by: null, data: JSON.stringify(row) }
  }
}

/** What customers have on paper, and the tax office by its number. */
const PAPERS: Readonly<Record<string, { type: NumberedKind; number: string; date: string }>> = {
  invoice: { type: 'invoice', number: 'invoiceNumber', date: 'invoiceDate' },
  creditNote: { type: 'credit-note', number: 'creditNoteNumber', date: 'noteDate' },
  salesDebitNote: { type: 'sales-debit-note', number: 'debitNoteNumber', date: 'noteDate' },
}

/** The shop goes on after the numbers that were given before, those of cancelled papers too. */
export function takeOverNumbers(shop: Shop, kept: readonly KeptRecord[]): void {
  const formats = kept
    .filter(({ kind }) => kind === 'numberSeries')
    .map(({ data }) => fromJson<NumberSeries>(data).numberFormat)
  for (const { kind, data } of kept) {
    if (kind === LAST_NUMBER) {
      shop.run(
        `INSERT OR IGNORE INTO document_numbers
           (business_id, document_type, series, fiscal_year, sequence, number, document_id)
         VALUES (:business, :type, :series, :year, :sequence, :number, '')`,
        { ...fromJson<LastNumber>(data) },
      )
      continue
    }
    const paper = PAPERS[kind]
    if (!paper) continue
    const record = fromJson<Record<string, string | null>>(data)
    const [number, date] = [record[paper.number], record[paper.date]]
    if (!number || !date) continue
    const [start = ''] = number.split('/')
    // A phone that sells without a connection has a line of its own, which the bill itself may not name.
    const series = isOfDevice(start, '') ? start : (record['series'] ?? NUMBERED[paper.type])
    takeOverNumber(shop, { documentType: paper.type, series, date, number }, formats)
  }
}
