import type { Shop } from '../../frame/shop'
import type { Days } from '../books/voucher'

/** The numbers that a series gave in a period. */
export interface DocumentSeries {
  documentType: string
  from: string
  to: string
  count: number
  cancelled: number
}

interface Row extends Omit<DocumentSeries, 'from' | 'to'> {
  first: number
  last: number
  series: string
  year: string
}

const KINDS = {
  invoice: { kind: 'invoice', date: 'invoiceDate' },
  'credit-note': { kind: 'creditNote', date: 'noteDate' },
  'sales-debit-note': { kind: 'salesDebitNote', date: 'noteDate' },
} as const

/** Every number has to be accounted for, those of cancelled documents too. */
export function documentSeries(shop: Shop, { from, to }: Days): DocumentSeries[] {
  return Object.entries(KINDS).flatMap(([documentType, { kind, date }]) =>
    shop
      .rows<Row>(
        `SELECT number.document_type AS documentType, number.series, number.fiscal_year AS year,
           min(number.sequence) AS first, max(number.sequence) AS last, count(*) AS count,
           sum(json_extract(record.data, '$.status') = 'CANCELLED') AS cancelled
         FROM document_numbers AS number
         JOIN records AS record ON record.business_id = :business AND record.kind = :kind
           AND record.id = number.document_id
         WHERE number.business_id = :business AND number.document_type = :documentType
           AND date(json_extract(record.data, '$.${date}'), '+330 minutes') BETWEEN :from AND :to
         GROUP BY number.series, number.fiscal_year`,
        { documentType, kind, from, to },
      )
      .map(({ first, last, series, year, ...row }) => ({
        ...row,
        from: numberOf(shop, documentType, series, year, first),
        to: numberOf(shop, documentType, series, year, last),
      })),
  )
}

const numberOf = (
  shop: Shop,
  documentType: string,
  series: string,
  year: string,
  sequence: number,
): string =>
  shop.row<{ number: string }>(
    `SELECT number FROM document_numbers WHERE business_id = :business AND series = :series
       AND document_type = :documentType AND fiscal_year = :year AND sequence = :sequence`,
    { documentType, series, year, sequence },
  )?.number ?? ''
