import { indiaDay } from '../../../src/billing/indiaDay'
import { EXCHANGE } from '../../../src/sell/issued/detail/rules/oldItem'
import type { Shop } from '../../frame/shop'

/** Few payments are of this kind, and the books ask for them each time. */
export const EXCHANGE_INDEX = `
  CREATE INDEX IF NOT EXISTS payments_in_kind ON records (business_id)
    WHERE kind = 'payment' AND json_extract(data, '$.source') = 'OTHER';
`

export interface Exchanged {
  day: string
  paise: number
}

/** What each bill was paid with in old goods, by the payments that say so. */
export function exchangedOn(shop: Shop): (invoiceId: string | null) => readonly Exchanged[] {
  const rows = shop.rows<{ invoiceId: string; paise: number; at: string }>(
    `SELECT json_extract(part.value, '$.invoiceId') AS invoiceId,
       json_extract(part.value, '$.amountPaise') AS paise,
       json_extract(data, '$.receivedAt') AS at
     FROM records, json_each(records.data, '$.allocations') AS part
     WHERE business_id = :business AND kind = 'payment'
       AND json_extract(data, '$.source') = 'OTHER'
       AND json_extract(data, '$.reference') LIKE :exchange`,
    { exchange: `${EXCHANGE}%` },
  )
  const byBill = Map.groupBy(rows, ({ invoiceId }) => invoiceId)
  return (invoiceId) =>
    (byBill.get(invoiceId ?? '') ?? []).map(({ at, paise }) => ({ day: indiaDay(at), paise }))
}
