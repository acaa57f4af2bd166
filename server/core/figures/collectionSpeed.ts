import type { Shop } from '../../frame/shop'
import { allOf, PAYMENTS_OF_DAYS } from '../books/heads'
import type { Days } from '../books/voucher'

/**
 * How many days the bills had waited that were paid in a period; null when none was. CROSS makes SQLite look
 * each bill up by its payment: it would else try every payment for every bill, which takes minutes.
 */
export function collectionSpeed(shop: Shop, days: Days) {
  const row = shop.row<{ payments: number; days: number | null }>(
    `WITH paid AS (${PAYMENTS_OF_DAYS})
     SELECT count(DISTINCT paid.id) AS payments,
       avg(max(0, julianday(date(json_extract(paid.data, '$.receivedAt'), '+330 minutes'))
         - julianday(date(json_extract(bill.data, '$.invoiceDate'), '+330 minutes')))) AS days
     FROM paid, json_each(paid.data, '$.allocations') AS part
     CROSS JOIN records AS bill ON bill.business_id = :business AND bill.kind = 'invoice'
       AND bill.id = json_extract(part.value, '$.invoiceId')`,
    allOf(days),
  )
  return {
    averageDays: row?.days == null ? null : Math.round(row.days),
    sampleCount: row?.payments ?? 0,
  }
}
