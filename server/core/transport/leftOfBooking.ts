import { takenAtBookingPaise } from '#/desks/transport/rules/lrMoney'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { type Payment, payments } from '../payments/payments'
import type { Receipt } from './lorryReceipts'

/** Whoever recorded it. */
export const recordedOf = ({ whole }: Shop, { paymentIds }: Receipt): Saved<Payment>[] =>
  paymentIds.map((id) => payments(whole).get(id)).filter(({ status }) => status !== 'CANCELLED')

/** Once it is recorded, the payments tell: it may have been given back since, or never have come. */
export function leftOfBooking(shop: Shop, lr: Receipt): number {
  if (lr.paymentIds.length === 0) return takenAtBookingPaise(lr)
  return recordedOf(shop, lr).reduce(
    (sum, { amountPaise, refunds }) =>
      refunds.reduce((left, refund) => left - refund.amountPaise, sum + amountPaise),
    0,
  )
}
