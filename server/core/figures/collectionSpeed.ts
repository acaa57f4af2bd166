import { daysBetween } from '#/billing/lawDays'
import { sumOf } from '#/billing/sumOf'
import type { Shop } from '../../frame/shop'
import { allOf, PAYMENTS_OF_DAYS } from '../books/heads'
import { type Days, isWithin } from '../books/voucher'
import { payments } from '../payments/payments'
import { openBills } from './dues'
import { paidOnAccount } from './paidOnAccount'

/**
 * How many days the bills had waited that were paid in a period; null when none was. CROSS makes SQLite look
 * each bill up by its payment: it would else try every payment for every bill, which takes minutes.
 */
const ON_BILLS = `
  WITH paid AS (${PAYMENTS_OF_DAYS})
  SELECT paid.id, count(*) AS bills,
    sum(max(0, julianday(date(json_extract(paid.data, '$.receivedAt'), '+330 minutes'))
      - julianday(date(json_extract(bill.data, '$.invoiceDate'), '+330 minutes')))) AS days
  FROM paid, json_each(paid.data, '$.allocations') AS part
  CROSS JOIN records AS bill ON bill.business_id = :business AND bill.kind = 'invoice'
    AND bill.id = json_extract(part.value, '$.invoiceId')
  GROUP BY paid.id`

interface Paid {
  id: string
  bills: number
  days: number
}

/** Who sells on credit rarely puts money on one bill or another: it counts with those that it pays in the dues. */
function onAccount(shop: Shop, days: Days): Paid[] {
  const parts = paidOnAccount(shop).filter(
    // What was paid for goods that came back has counted with their bill.
    ({ from }) => isWithin(from.day, days) && payments(shop.whole).find(from.id),
  )
  if (parts.length === 0) return []
  const billed = new Map(openBills(shop).map(({ id, day }) => [id, day]))
  return parts.map(({ from, invoiceId }) => ({
    id: from.id,
    bills: 1,
    days: Math.max(0, daysBetween(billed.get(invoiceId) ?? from.day, from.day) ?? 0),
  }))
}

export function collectionSpeed(shop: Shop, days: Days) {
  const paid = [...shop.rows<Paid>(ON_BILLS, allOf(days)), ...onAccount(shop, days)]
  const count = sumOf(paid, (one) => one.bills)
  return {
    averageDays: count === 0 ? null : Math.round(sumOf(paid, (one) => one.days) / count),
    sampleCount: new Set(paid.map(({ id }) => id)).size,
  }
}
