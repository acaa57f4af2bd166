import { indiaDay } from '#/billing/indiaDay'
import { takenAtBookingPaise } from '#/desks/transport/rules/lrMoney'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { bookedDay, isYearClosed } from '../books/closedYears'
import { paymentsTakenFor } from '../fleet/toPay'
import { cancelPayment, correctPayment, namePayer } from '../payments/correct'
import { type Payment, payments } from '../payments/payments'
import { takePayment } from '../payments/take'
import { checkMayLower } from '../payments/receivedMoney'
import { billedPartyOf } from './freightTax'
import { lorryReceipts, type Receipt, type ReceiptInput, writeReceipt } from './lorryReceipts'

/** Whoever took it: a member who sees only their own changes the receipt all the same. */
const recordedOf = ({ whole }: Shop, { paymentIds }: Receipt): Saved<Payment>[] =>
  paymentIds.map((id) => payments(whole).get(id)).filter(({ status }) => status !== 'CANCELLED')

/** Money from the booking that no payment tells of yet. */
function notRecordedPaise(shop: Shop, lr: Receipt): number {
  const recorded = recordedOf(shop, lr).reduce((sum, { amountPaise }) => sum + amountPaise, 0)
  return takenAtBookingPaise(lr) - recorded
}

/**
 * Money that came with a cancelled receipt goes back, or stands on the receipt that is written in its place: here it
 * would be there twice. What a closed year ended with stays the party's.
 */
export function cancelTaken(shop: Shop, lr: Receipt): void {
  // Older receipts alone tell of their money.
  if (lr.paymentIds.length === 0 && takenAtBookingPaise(lr) > 0) checkMayLower(shop)
  for (const payment of recordedOf(shop, lr)) {
    const isUsed = payment.allocations.length + payment.refunds.length > 0
    if (isUsed || isYearClosed(shop, bookedDay(payment, payment.receivedAt))) continue
    cancelPayment(shop.whole, payment.id, `${lr.number} is cancelled`)
  }
}

/** Money is in the cash book on the day on which the goods were booked, whenever they are billed. */
function recordTaken(shop: Shop, lr: Saved<Receipt>): Saved<Receipt> {
  const amountPaise = notRecordedPaise(shop, lr)
  const { paidAtBookingMode: source, lrDate, number: reference } = lr
  if (amountPaise <= 0 || !source) return lr
  const { id } = takePayment(shop, {
    source,
    amountPaise,
    contactId: billedPartyOf(lr),
    reference,
    receivedAt: lrDate < indiaDay(shop.madeAt()) ? `${lrDate}T12:00:00+05:30` : null,
  })
  payments(shop).change(id, { isAdvance: true, lorryReceiptId: lr.id })
  return lorryReceipts(shop).change(lr.id, { paymentIds: [...lr.paymentIds, id] })
}

/** A new receipt, with the money that came with its goods. */
export const bookReceipt = (shop: Shop, sent: ReceiptInput): Saved<Receipt> =>
  recordTaken(shop, writeReceipt(shop, sent))

/** Receipts from before money was recorded at booking: their bill is what tells of it. */
export function recordEarlier(shop: Shop, lr: Saved<Receipt>): void {
  if (lr.paymentIds.length === 0) recordTaken(shop, lr)
}

/** What was typed wrongly never came, came another way or from somebody else: the cash book must not go on saying so. */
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
  const contactId = billedPartyOf(lr)
  if (contactId !== billedPartyOf(before)) {
    for (const { id } of recordedOf(shop, lr)) namePayer(shop.whole, id, contactId)
  }
  if (left === beforePaise && !isMoved) return
  if (left < beforePaise || (isMoved && beforePaise > 0)) checkMayLower(shop)
  for (const payment of recordedOf(shop, lr)) {
    const amountPaise = Math.min(payment.amountPaise, left)
    left -= amountPaise
    // Money that was given back was there.
    if (payment.refunds.length > 0) continue
    if (amountPaise === 0) cancelPayment(shop.whole, payment.id, `Not on ${lr.number}`)
    else correctPayment(shop.whole, payment.id, { amountPaise, ...(source && { source }) })
  }
  recordTaken(shop, lr)
}
