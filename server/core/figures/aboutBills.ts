import { qtyText } from '#/billing/units'
import type { Shop } from '../../frame/shop'

interface Row {
  id: string
  lorry: string | null
  /** Of its only line of goods. */
  quantity: string | null
  unit: string | null
  place: string | null
}

/**
 * By what a customer who gets a bill a day tells them apart: the lorry, how much it took, and to which of his places.
 */
export function aboutBills(shop: Shop, ids: readonly string[]): ReadonlyMap<string, string[]> {
  const rows = shop.rows<Row>(
    `SELECT id, trim(data ->> 'shipTo' ->> 'name') AS place,
       coalesce(nullif(trim(data ->> 'vehicleNumber'), ''), data ->> 'tradeFields' ->> 'vehicleRegNo') AS lorry,
       line ->> 'quantity' AS quantity, line ->> 'unit' AS unit
     FROM (
       SELECT id, data, (
         SELECT CASE count(*) WHEN 1 THEN max(value) END FROM json_each(data, '$.lines')
         WHERE NOT value ->> 'isCharge' AND coalesce(value ->> 'hsnCode', '') NOT LIKE '99%'
       ) AS line
       FROM records
       WHERE business_id = :business AND kind = 'invoice' AND id IN (SELECT value FROM json_each(:ids))
     )`,
    { ids: JSON.stringify(ids) },
  )
  return new Map(
    rows.map(({ id, lorry, quantity, unit, place }) => {
      const load = quantity && `${qtyText(quantity)} ${unit ?? ''}`.trim()
      return [id, [lorry, load, place].flatMap((part) => part || [])]
    }),
  )
}
