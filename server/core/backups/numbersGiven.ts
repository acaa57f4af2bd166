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
