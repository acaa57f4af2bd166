import { takenAtBookingPaise } from '#/desks/transport/rules/lrMoney'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { paymentsTakenFor } from '../fleet/toPay'
import { cancelPayment, correctPayment } from '../payments/correct'
import { type Payment, payments } from '../payments/payments'
import { takePayment } from '../payments/take'
import { checkMayLower } from '../payments/receivedMoney'
import { billedPartyOf } from './freightTax'
import type { Receipt } from './lorryReceipts'

const recordedOf = (shop: Shop, { paymentIds }: Receipt): Saved<Payment>[] =>
  paymentIds.map((id) => payments(shop).get(id)).filter(({ status }) => status !== 'CANCELLED')

/** Money from the booking that no payment tells of yet. */
function notRecordedPaise(shop: Shop, lr: Receipt): number {
  const recorded = recordedOf(shop, lr).reduce((sum, { amountPaise }) => sum + amountPaise, 0)
  return takenAtBookingPaise(lr) - recorded
}

/** Only the receipt tells of it: cancelled, it would leave money that nobody asks for. */
export function checkCancelled(shop: Shop, lr: Receipt): void {
  if (notRecordedPaise(shop, lr) > 0) checkMayLower(shop)
}

/** A bill that is made anew takes over what was recorded for the one before. */
export function recordTaken(shop: Shop, lr: Receipt): string[] {
  const amountPaise = notRecordedPaise(shop, lr)
  const { paidAtBookingMode: source } = lr
  if (amountPaise <= 0 || !source) return lr.paymentIds
  const contactId = billedPartyOf(lr)
  const { id } = takePayment(shop, { source, amountPaise, contactId, reference: lr.number })
  payments(shop).change(id, { isAdvance: true })
  return [...lr.paymentIds, id]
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
  const beforePaise = takenAtBookingPaise(before)
  let left = takenAtBookingPaise(lr)
  const isMoved = source !== before.paidAtBookingMode
  if (left === beforePaise && !isMoved) return
  if (left < beforePaise || (isMoved && beforePaise > 0)) checkMayLower(shop)
  for (const payment of recordedOf(shop, lr)) {
    const amountPaise = Math.min(payment.amountPaise, left)
    left -= amountPaise
    // Money that was given back was there.
    if (payment.refunds.length > 0) continue
    if (amountPaise === 0) cancelPayment(shop, payment.id, `Not on ${lr.number}`)
    else correctPayment(shop, payment.id, { amountPaise, ...(source && { source }) })
  }
}
