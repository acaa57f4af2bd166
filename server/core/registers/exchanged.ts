import { EXCHANGE } from '#/sell/issued/detail/rules/oldItem'
import type { Shop } from '../../frame/shop'
import { bookedDay } from '../books/closedYears'

/** Few payments are of this kind, and the books ask for them each time. Without the kind SQLite reads them all. */
export const EXCHANGE_INDEX = `
  DROP INDEX IF EXISTS payments_in_kind;
  CREATE INDEX IF NOT EXISTS payments_by_exchange ON records (business_id, kind)
    WHERE kind = 'payment' AND json_extract(data, '$.source') = 'OTHER';
`

export interface Exchanged {
  day: string
  paise: number
}

/**
 * What each bill was paid with in old goods, by the payments that say so. When the new goods come back the shop
 * keeps the old ones, and gives money for them; only what goes back the way it came was the old goods.
 */
export function exchangedOn(shop: Shop): (invoiceId: string | null) => readonly Exchanged[] {
  const rows = shop.rows<{ invoiceId: string; paise: number; at: string; bookedOn: string | null }>(
    `WITH exchange AS (
       SELECT data FROM records
       WHERE business_id = :business AND kind = 'payment'
         AND json_extract(data, '$.source') = 'OTHER'
         AND json_extract(data, '$.reference') LIKE :exchange
     ), used AS (
       SELECT data, part.value AS part FROM exchange, json_each(data, '$.allocations') AS part
       UNION ALL
       SELECT data, part.value FROM exchange, json_each(data, '$.refunds') AS refund,
         json_each(refund.value, '$.fromBills') AS part
       WHERE json_extract(refund.value, '$.isKept')
         OR coalesce(json_extract(refund.value, '$.source'), 'OTHER') <> 'OTHER'
     )
     SELECT json_extract(part, '$.invoiceId') AS invoiceId,
       json_extract(part, '$.amountPaise') AS paise, json_extract(data, '$.receivedAt') AS at,
       json_extract(data, '$.bookedOn') AS bookedOn
     FROM used`,
    { exchange: `${EXCHANGE}%` },
  )
  const byBill = Map.groupBy(rows, ({ invoiceId }) => invoiceId)
  return (invoiceId) =>
    (byBill.get(invoiceId ?? '') ?? []).map(({ paise, at, ...booked }) => ({
      day: bookedDay(booked, at),
      paise,
    }))
}
