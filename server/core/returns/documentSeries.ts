import type { Shop } from '../../frame/shop'
import type { Days } from '../books/voucher'
import { daysOfComposition, daysWithoutGst } from './daysWithoutGst'
import { lateSales } from './lateSales'

/** The numbers that a series gave in a period. */
export interface DocumentSeries {
  documentType: string
  from: string
  to: string
  count: number
  cancelled: number
}

interface Numbered {
  series: string
  year: string
  sequence: number
  number: string
  isCancelled: 0 | 1
}

/** What stands before the count, where digits run into it: the "26" of "26001". */
const beforeCount = (digits: string, { sequence }: Numbered): string =>
  digits.replace(new RegExp(`0*${sequence}$`), '')

/** Whether two numbers are written in one format: they differ in nothing but their count. */
function isAlike(one: Numbered, other: Numbered): boolean {
  const [parts, others] = [one, other].map(({ number }) => number.split(/(\d+)/)) as [
    string[],
    string[],
  ]
  return (
    one.series === other.series &&
    one.year === other.year &&
    parts.length === others.length &&
    parts.every((part, at) => {
      const also = others[at] ?? ''
      return part === also || beforeCount(part, one) === beforeCount(also, other)
    })
  )
}

/** A shop may change the format within a month: each has a row of its own. */
function runsOf(documentType: string, numbers: readonly Numbered[]): DocumentSeries[] {
  const runs: DocumentSeries[] = []
  for (const [at, one] of numbers.entries()) {
    const before = numbers[at - 1]
    const last = before && isAlike(before, one) ? runs.pop() : undefined
    const { from = one.number, count = 0, cancelled = 0 } = last ?? {}
    const to = one.number
    runs.push({ documentType, from, to, count: count + 1, cancelled: cancelled + one.isCancelled })
  }
  return runs
}

const issued = (kind: string, date: string): string =>
  `SELECT id, date(json_extract(data, '$.${date}'), '+330 minutes') AS day,
     json_extract(data, '$.status') = 'CANCELLED' AS isCancelled
   FROM records WHERE business_id = :business AND kind = '${kind}'`

/** What the shop writes for a purchase on which it pays the tax itself counts as long as that does. */
const forPurchase = (kind: string, billId: string, day: string): string =>
  `SELECT paper.id, json_extract(paper.data, '$.${day}') AS day,
     json_extract(bill.data, '$.status') = 'WITHDRAWN'
       OR json_extract(paper.data, '$.voidedAt') IS NOT NULL AS isCancelled
   FROM records AS paper JOIN records AS bill ON bill.business_id = :business
     AND bill.kind = 'purchaseBill' AND bill.id = ${billId}
   WHERE paper.business_id = :business AND paper.kind = '${kind}'`

/** Each kind of numbered document that a return lists, with its day and whether it still counts. */
const DOCUMENTS = {
  invoice: issued('invoice', 'invoiceDate'),
  'credit-note': issued('creditNote', 'noteDate'),
  'sales-debit-note': issued('salesDebitNote', 'noteDate'),
  'self-invoice': forPurchase('reverseChargePapers', 'paper.id', 'selfInvoice.day'),
  'payment-voucher': forPurchase(
    'supplierPayment',
    `json_extract(paper.data, '$.billId')`,
    'voucher.day',
  ),
  // Of an advance: the receipts that customers get for their payments are no documents of GST.
  receipt: `SELECT advance.id, date(json_extract(payment.data, '$.receivedAt'), '+330 minutes') AS day,
       json_extract(payment.data, '$.status') = 'CANCELLED' AS isCancelled
     FROM records AS advance JOIN records AS payment ON payment.business_id = :business
       AND payment.kind = 'payment' AND payment.id = json_extract(advance.data, '$.paymentId')
     WHERE advance.business_id = :business AND advance.kind = 'advance'`,
} as const

/**
 * A bill that was made while the shop was not registered, or its note or an advance of those days: their numbers meant
 * nothing to the tax office.
 */
const IS_WITHOUT_GST = `EXISTS (SELECT 1 FROM json_each(:without) AS span
    WHERE document.day BETWEEN json_extract(span.value, '$.from') AND json_extract(span.value, '$.to'))
  AND (number.document_type = 'receipt' OR (
    SELECT json_extract(bill.data, '$.documentType') FROM records AS sold JOIN records AS bill
      ON bill.business_id = :business AND bill.kind = 'invoice'
        AND bill.id = coalesce(json_extract(sold.data, '$.originalInvoiceId'), sold.id)
    WHERE sold.business_id = :business AND sold.id = document.id
      AND sold.kind IN ('invoice', 'creditNote', 'salesDebitNote')) = 'BILL_OF_SUPPLY')`

/** Every number has to be accounted for, those of cancelled documents too. */
export function documentSeries(shop: Shop, { from, to }: Days): DocumentSeries[] {
  const late = lateSales(shop, { from, to })
  const idsOf = (sales: readonly { id: string }[]) => JSON.stringify(sales.map(({ id }) => id))
  return Object.entries(DOCUMENTS).flatMap(([documentType, documents]) =>
    runsOf(
      documentType,
      shop.rows<Numbered>(
        `SELECT number.series, number.fiscal_year AS year, number.sequence, number.number,
           document.isCancelled
         FROM document_numbers AS number
         JOIN (${documents}) AS document ON document.id = number.document_id
         WHERE number.business_id = :business AND number.document_type = :documentType
           AND (document.day BETWEEN :from AND :to
               AND document.id NOT IN (SELECT value FROM json_each(:lacking))
             OR document.id IN (SELECT value FROM json_each(:come)))
           AND NOT (${IS_WITHOUT_GST})
         ORDER BY number.series, number.fiscal_year, number.sequence`,
        {
          documentType,
          from,
          to,
          come: idsOf(late.come),
          lacking: idsOf(late.lacking),
          without: JSON.stringify([...daysWithoutGst(shop), ...daysOfComposition(shop)]),
        },
      ),
    ),
  )
}
