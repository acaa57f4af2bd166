import type { Shop } from '../../frame/shop'
import { isYearClosed } from '../books/closedYears'
import { PAYMENTS_ELSEWHERE, read } from '../books/heads'
import { ALL_DAYS } from '../books/voucher'
import type { Payment } from './payments'
import { records, standing } from './table'

/** Once a year is open again, payments that came too late for it count on their own day. */
export function payOnOwnDay(shop: Shop): void {
  for (const payment of Array.from(read<Payment>(shop, PAYMENTS_ELSEWHERE, ALL_DAYS))) {
    if (!payment.bookedOn || isYearClosed(shop, payment.receivedAt)) continue
    const own = { bookedOn: null }
    records(shop).change(payment.id, { ...own, ...standing({ ...payment, ...own }) })
  }
}
