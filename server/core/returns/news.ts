import type { Shop } from '../../frame/shop'
import type { Days } from '../books/voucher'

interface NewSale {
  id: string
  number: string | null
  day: string
  /** When it was issued in the books. Made on a phone without a connection, that may be long after its day. */
  cameAt: string
  isLate: boolean
  /** It came late and was cancelled since: nothing was sold, and its number has to be accounted for all the same. */
  isCancelled: boolean
}

/** Bills and notes of some days that came, or were changed, after a return was prepared. */
export function newsSince(shop: Shop, days: Days, preparedAt: string): NewSale[] {
  return shop
    .rows<Omit<NewSale, 'isLate' | 'isCancelled'> & { isLate: 0 | 1; isCancelled: 0 | 1 }>(
      `WITH version AS MATERIALIZED (
         SELECT json_extract(data, '$.documentId') AS id, created_at, data FROM records
         WHERE business_id = :business AND kind = 'documentVersion' AND created_at > :preparedAt
           AND json_extract(data, '$.kind') IN ('invoice', 'credit_note', 'sales_debit_note')),
       issue AS MATERIALIZED (
         SELECT id, min(created_at) AS at FROM version
         WHERE json_extract(data, '$.action') = 'original' GROUP BY id),
       sale AS (
         SELECT records.id, json_extract(data, '$.status') AS status,
           coalesce(json_extract(data, '$.invoiceNumber'), json_extract(data, '$.creditNoteNumber'),
             json_extract(data, '$.debitNoteNumber')) AS number,
           date(coalesce(json_extract(data, '$.invoiceDate'), json_extract(data, '$.noteDate')),
             '+330 minutes') AS day,
           coalesce(issue.at, created_at) AS cameAt
         FROM records LEFT JOIN issue ON issue.id = records.id
         WHERE business_id = :business AND kind IN ('invoice', 'creditNote', 'salesDebitNote')
           AND updated_at > :preparedAt)
       SELECT id, number, day, cameAt, cameAt > :preparedAt AS isLate,
         cameAt > :preparedAt AND status = 'CANCELLED' AS isCancelled
       FROM sale
       WHERE day BETWEEN :from AND :to AND iif(cameAt > :preparedAt, status IN ('ISSUED', 'CANCELLED'), id IN (
         SELECT version.id FROM version, json_each(data, '$.changes') AS change
         WHERE json_extract(change.value, '$.field')
           IN ('status', 'contactId', 'taxableAmountPaise', 'totalTaxPaise')))`,
      { preparedAt, ...days },
    )
    .map((sale) => ({
      ...sale,
      isLate: sale.isLate === 1,
      isCancelled: sale.isCancelled === 1,
    }))
}
