import { indiaDay } from '#/billing/indiaDay'
import { EXCHANGE } from '#/sell/issued/detail/rules/oldItem'
import type { Shop } from '../../frame/shop'
import { bookedDay } from '../books/closedYears'

/** Few payments are of this kind, and the books ask for them each time. Without the kind SQLite reads them all. */
export const EXCHANGE_INDEX = `
  DROP INDEX IF EXISTS payments_in_kind;
  CREATE INDEX IF NOT EXISTS payments_by_exchange ON records (business_id, kind)
    WHERE kind = 'payment' AND json_extract(data, '$.source') = 'OTHER';
`

/**
 * What was last written before there was any of these bills can't name one: a jeweller has taken old gold for years. (With
 * the bare column SQLite would look through all payments since then.)
 */
const SINCE = `AND +updated_at >= coalesce((
  SELECT min(bill.created_at) FROM records AS bill
  WHERE bill.business_id = :business AND bill.kind = 'invoice' AND bill.id IN (SELECT value FROM json_each(:bills))
), '')`

export interface Exchanged {
  day: string
  paise: number
}

/** When it went back: no earlier than it came, also where its payment was moved to a later day. */
export function dayBack(cameOn: string, at: string): string {
  const day = indiaDay(at)
  return day > cameOn ? day : cameOn
}

/**
 * What each bill was paid with in old goods, by the payments that say so. When the new goods come back the shop
 * keeps the old ones, and gives money for them; only what goes back the way it came was the old goods. Those were
 * the shop's until that day, on which they are below zero here.
 * @param billIds whoever asks for a few bills names them
 */
export function exchangedOn(
  shop: Shop,
  billIds?: readonly (string | null)[],
): (invoiceId: string | null) => readonly Exchanged[] {
  const rows = shop.rows<{
    invoiceId: string
    paise: number
    at: string
    bookedOn: string | null
    backAt: string | null
  }>(
    `WITH exchange AS MATERIALIZED (
       SELECT data FROM records
       WHERE business_id = :business AND kind = 'payment'
         ${billIds ? SINCE : ''} AND json_extract(data, '$.source') = 'OTHER'
         AND json_extract(data, '$.reference') LIKE :exchange
     ), back AS (
       SELECT data, refund.value AS refund, part.value AS part
       FROM exchange, json_each(data, '$.refunds') AS refund,
         json_each(refund.value, '$.fromBills') AS part
     ), cancelled AS (
       SELECT data, part.value AS part
       FROM exchange, json_each(data, '$.cancelledOn') AS part
     ), used AS (
       SELECT data, part.value AS part, 1 AS sign, NULL AS backAt
       FROM exchange, json_each(data, '$.allocations') AS part
       UNION ALL
       SELECT data, part, 1, NULL FROM back
       UNION ALL
       SELECT data, part, -1, json_extract(refund, '$.createdAt') FROM back
       WHERE NOT coalesce(json_extract(refund, '$.isKept'), 0)
         AND coalesce(json_extract(refund, '$.source'), 'OTHER') = 'OTHER'
       UNION ALL
       SELECT data, part, 1, NULL FROM cancelled
       UNION ALL
       SELECT data, part, -1, json_extract(data, '$.receivedAt') FROM cancelled
     )
     SELECT json_extract(part, '$.invoiceId') AS invoiceId,
       sign * json_extract(part, '$.amountPaise') AS paise, json_extract(data, '$.receivedAt') AS at,
       json_extract(data, '$.bookedOn') AS bookedOn, backAt
     FROM used`,
    { exchange: `${EXCHANGE}%`, ...(billIds && { bills: JSON.stringify(billIds) }) },
  )
  const byBill = Map.groupBy(rows, ({ invoiceId }) => invoiceId)
  return (invoiceId) =>
    (byBill.get(invoiceId ?? '') ?? []).map(({ paise, at, backAt, ...booked }) => ({
      day: backAt ? dayBack(bookedDay(booked, at), backAt) : bookedDay(booked, at),
      paise,
    }))
}
