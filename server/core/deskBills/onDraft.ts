import type { Kind } from '../../frame/kinds'
import type { Shop } from '../../frame/shop'

/** Asked one by one, years of bills would be read. */
function onBills({ whole }: Shop, kind: Kind, field: string, which: string): ReadonlySet<string> {
  const rows = whole.rows<{ id: string }>(
    `SELECT record.id FROM records AS record
     WHERE record.business_id = :business AND record.kind = :kind AND EXISTS (
       SELECT 1 FROM records AS bill
       WHERE bill.business_id = :business AND bill.kind = 'invoice'
         AND bill.id = json_extract(record.data, '$.' || :field)
         AND ${which})`,
    { kind, field },
  )
  return new Set(rows.map(({ id }) => id))
}

/**
 * Which records of a kind are on a bill that nobody has issued.
 * @param field where they name that bill
 */
export const onDraft = (shop: Shop, kind: Kind, field = 'invoiceId'): ReadonlySet<string> =>
  onBills(shop, kind, field, `json_extract(bill.data, '$.status') = 'DRAFT'`)

/** Which are on a bill of which credit notes took something back. */
export const onCredited = (shop: Shop, kind: Kind): ReadonlySet<string> =>
  onBills(shop, kind, 'invoiceId', `json_extract(bill.data, '$.creditedPaise') > 0`)
