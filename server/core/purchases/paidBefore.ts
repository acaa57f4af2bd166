import type { Shop } from '../../frame/shop'

/** What suppliers were paid of what the shop owed them before it kept its books here: those payments have no bill. */
export function paidBefore(shop: Shop, contactId?: string): ReadonlyMap<string, number> {
  const rows = shop.rows<{ id: string; paise: number }>(
    `SELECT json_extract(data, '$.contactId') AS id, sum(json_extract(data, '$.amountPaise')) AS paise
     FROM records WHERE business_id = :business AND kind = 'supplierPayment'
       AND json_extract(data, '$.voidedAt') IS NULL AND json_extract(data, '$.billId') IS NULL
       AND (:contactId IS NULL OR json_extract(data, '$.contactId') = :contactId)
     GROUP BY id`,
    { contactId: contactId ?? null },
  )
  return new Map(rows.map(({ id, paise }) => [id, paise]))
}
