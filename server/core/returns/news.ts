import type { Shop } from '../../frame/shop'
import type { Days } from '../books/voucher'

interface NewBill {
  id: string
  number: string | null
  day: string
  /** When it was issued in the books. Sold on a phone without a connection, that may be long after its day. */
  cameAt: string
  isLate: boolean
}

/** Bills of some days that came, or were changed, after a return was prepared. */
export function newsSince(shop: Shop, days: Days, preparedAt: string): NewBill[] {
  return shop
    .rows<Omit<NewBill, 'isLate'> & { isLate: 0 | 1 }>(
      `WITH version AS MATERIALIZED (
         SELECT json_extract(data, '$.documentId') AS id, created_at, data FROM records
         WHERE business_id = :business AND kind = 'documentVersion' AND created_at > :preparedAt
           AND json_extract(data, '$.kind') = 'invoice'),
       issue AS MATERIALIZED (
         SELECT id, min(created_at) AS at FROM version
         WHERE json_extract(data, '$.action') = 'original' GROUP BY id),
       bill AS (
         SELECT records.id, json_extract(data, '$.invoiceNumber') AS number,
           json_extract(data, '$.status') AS status,
           date(json_extract(data, '$.invoiceDate'), '+330 minutes') AS day,
           coalesce(issue.at, created_at) AS cameAt
         FROM records LEFT JOIN issue ON issue.id = records.id
         WHERE business_id = :business AND kind = 'invoice' AND updated_at > :preparedAt)
       SELECT id, number, day, cameAt, cameAt > :preparedAt AS isLate FROM bill
       WHERE day BETWEEN :from AND :to AND iif(cameAt > :preparedAt, status = 'ISSUED', id IN (
         SELECT version.id FROM version, json_each(data, '$.changes') AS change
         WHERE json_extract(change.value, '$.field')
           IN ('status', 'contactId', 'taxableAmountPaise', 'totalTaxPaise')))`,
      { preparedAt, ...days },
    )
    .map((bill) => ({ ...bill, isLate: bill.isLate === 1 }))
}
