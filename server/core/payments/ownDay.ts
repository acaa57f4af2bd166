import type { Shop } from '../../frame/shop'
import { PAYMENTS_ELSEWHERE, read } from '../books/heads'
import type { Days } from '../books/voucher'
import type { Payment } from './payments'
import { records, standing } from './table'

/** For a year that is open again: its payments that came too late for it count on their own day. */
export function payOnOwnDay(shop: Shop, days: Days, isOpen: (day: string) => boolean): void {
  for (const payment of Array.from(read<Payment>(shop, PAYMENTS_ELSEWHERE, days))) {
    if (!payment.bookedOn || !isOpen(payment.bookedOn)) continue
    const own = { bookedOn: null }
    records(shop).change(payment.id, { ...own, ...standing({ ...payment, ...own }) })
  }
}
