import { takenAtBookingPaise } from '#/desks/transport/rules/lrMoney'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { paymentsTakenFor } from '../fleet/toPay'
import { cancelPayment, correctPayment, type Payment, payments, takePayment } from '../payments'
import { billedPartyOf } from './freightTax'
import type { Receipt } from './lorryReceipts'

const recordedOf = (shop: Shop, { paymentIds }: Receipt): Saved<Payment>[] =>
  paymentIds.map((id) => payments(shop).get(id)).filter(({ status }) => status !== 'CANCELLED')

/** Money from the booking, as far as it is not recorded yet: a bill that is made anew takes it over. */
export function recordTaken(shop: Shop, lr: Receipt): string[] {
  const recorded = recordedOf(shop, lr).reduce((sum, { amountPaise }) => sum + amountPaise, 0)
  const amountPaise = takenAtBookingPaise(lr) - recorded
  const { paidAtBookingMode: source } = lr
  if (amountPaise <= 0 || !source) return lr.paymentIds
  const contactId = billedPartyOf(lr)
  const payment = takePayment(shop, { source, amountPaise, contactId, reference: lr.number })
  return [...lr.paymentIds, payment.id]
}

/** What was typed wrongly never came, or came another way: the cash book must not go on saying so. */
export function correctTaken(shop: Shop, before: Receipt, lr: Saved<Receipt>): void {
  if (lr.paymentBasis === 'PAID' && paymentsTakenFor(shop, [lr]).length > 0) {
    refuse(
      409,
      'LR_COLLECTED',
      'Freight was collected for this lorry receipt at its destination, so it was not paid at booking.',
    )
  }
  const source = lr.paidAtBookingMode
  let left = takenAtBookingPaise(lr)
  if (left === takenAtBookingPaise(before) && source === before.paidAtBookingMode) return
  for (const payment of recordedOf(shop, lr)) {
    const amountPaise = Math.min(payment.amountPaise, left)
    left -= amountPaise
    // Money that was given back was there.
    if (payment.refunds.length > 0) continue
    if (amountPaise === 0) cancelPayment(shop, payment.id, `Not on ${lr.number}`)
    else correctPayment(shop, payment.id, { amountPaise, ...(source && { source }) })
  }
}
