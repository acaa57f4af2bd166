import { sumOf } from '#/billing/sumOf'
import type { Shop } from '../../frame/shop'

/**
 * What suppliers don't allow of goods that went back, by the note and by the bill that owes it again. Less went back,
 * then, and not less was paid.
 */
export function notAllowed(shop: Shop) {
  const rows = shop.rows<{ noteId: string; billId: string; paise: number }>(
    `SELECT json_extract(data, '$.restOf') AS noteId, json_extract(data, '$.billId') AS billId,
       -json_extract(data, '$.amountPaise') AS paise
     FROM records WHERE business_id = :business AND kind = 'supplierPayment'
       AND json_extract(data, '$.restOf') IS NOT NULL AND json_extract(data, '$.voidedAt') IS NULL`,
  )
  const sumBy = (key: 'noteId' | 'billId') => {
    const groups = Map.groupBy(rows, (row) => row[key])
    return (id: string): number => sumOf(groups.get(id) ?? [], ({ paise }) => paise)
  }
  return { ofNote: sumBy('noteId'), onBill: sumBy('billId') }
}
