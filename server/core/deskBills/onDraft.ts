import type { Kind } from '../../frame/kinds'
import type { Shop } from '../../frame/shop'

/**
 * Which records of a kind are on a bill that nobody has issued. Asked one by one, years of bills would be read.
 * @param field where they name that bill
 */
export function onDraft({ whole }: Shop, kind: Kind, field = 'invoiceId'): ReadonlySet<string> {
  const rows = whole.rows<{ id: string }>(
    `SELECT record.id FROM records AS record
     WHERE record.business_id = :business AND record.kind = :kind AND EXISTS (
       SELECT 1 FROM records AS bill
       WHERE bill.business_id = :business AND bill.kind = 'invoice'
         AND bill.id = json_extract(record.data, '$.' || :field)
         AND json_extract(bill.data, '$.status') = 'DRAFT')`,
    { kind, field },
  )
  return new Set(rows.map(({ id }) => id))
}
