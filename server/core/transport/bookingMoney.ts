import type { MoreWhy } from '#/desks/transport/rules/lorryReceipt'
import { takenAtBookingPaise } from '#/desks/transport/rules/lrMoney'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { paymentsTakenFor } from '../fleet/toPay'
import { cancelPayment, correctPayment } from '../payments/correct'
import { type Payment, payments } from '../payments/payments'
import { takePayment } from '../payments/take'
import { checkMayLower } from '../payments/receivedMoney'
import { tellPaidBefore } from '../purchases/paidBefore'
import { paidOutHere, putBack, shiftHere, shifts, uncounted } from '../till/shiftRecords'
import { billedPartyOf } from './freightTax'
import { cashAtBooking, lorryReceipts, type Receipt } from './lorryReceipts'
import { recordedOf } from './leftOfBooking'

/** Only the receipt tells of it: cancelled, it would leave money that nobody asks for. */
export function giveBackBooking(shop: Shop, lr: Receipt): void {
  if (lr.paymentIds.length > 0 || takenAtBookingPaise(lr) === 0) return
  checkMayLower(shop)
  const cashPaise = cashAtBooking(lr)
  if (lr.bookedInShiftId === undefined || cashPaise === 0) return
  // Where no till gives it back, it goes out of the drawer that it is in.
  if (!paidOutHere(shop, cashPaise)) putBack(shop, lr.bookedInShiftId, -cashPaise)
}

/** What was paid for goods that do not travel is free for any bill of whoever paid it. */
export function tellPayers(shop: Shop, lr: Saved<Receipt>): void {
  const paid = [...lr.paymentIds, ...paymentsTakenFor(shop, [lr])]
  const payers = new Set(paid.map((id) => payments(shop.whole).get(id).contactId))
  for (const payer of payers) tellPaidBefore(shop, payer)
}

function record(
  shop: Shop,
  lr: Saved<Receipt>,
  amountPaise: number,
  drawer: Partial<Pick<Payment, 'counterSessionId'>> = {},
): void {
  const { id: lorryReceiptId, number: reference, paidAtBookingMode: source, paymentIds } = lr
  if (amountPaise <= 0 || !source) return
  const contactId = billedPartyOf(lr)
  const { id } = takePayment(shop, { source, amountPaise, contactId, reference })
  payments(shop).change(id, { isAdvance: true, lorryReceiptId, ...drawer })
  lorryReceipts(shop).change(lr.id, { paymentIds: [...paymentIds, id] })
}

/** Once, with the first bill: what was put right or cancelled since, the payment itself tells. */
export function recordTaken(shop: Shop, lr: Saved<Receipt>): void {
  if (lr.paymentIds.length > 0) return
  const { bookedInShiftId } = lr
  const counterSessionId = uncounted(shop, bookedInShiftId)?.id ?? null
  // It came with the goods, and not to the till that makes the bill.
  const drawer = bookedInShiftId === undefined ? {} : { counterSessionId }
  record(shop, lr, takenAtBookingPaise(lr), drawer)
  // The payment tells of its notes from now on.
  putBack(shop, bookedInShiftId, -cashAtBooking(lr))
}

/** For goods without a bill. Whoever pays only later does so at the till that writes it down. */
function correctDrawer(
  shop: Shop,
  before: Receipt,
  lr: Saved<Receipt>,
  moreWhy: MoreWhy | undefined,
): void {
  const beforePaise = cashAtBooking(before)
  const morePaise = cashAtBooking(lr) - beforePaise
  const isFirst = beforePaise === 0 && morePaise > 0
  const isCounted = shifts(shop).find(lr.bookedInShiftId ?? '')?.status === 'CLOSED'
  const isLater = beforePaise > 0 && morePaise > 0 && isCounted
  if (isLater && !moreWhy && shiftHere(shop)) {
    refuse(
      422,
      'WHY_MORE',
      'The drawer that this cash is in was counted already. Say whether more money came, or it was typed wrongly.',
    )
  }
  const isNew = isFirst || (isLater && moreWhy === 'MORE_CAME')
  const bookedInShiftId = isNew ? paidOutHere(shop, -morePaise) : null
  if (bookedInShiftId) lorryReceipts(shop).change(lr.id, { bookedInShiftId })
  else putBack(shop, lr.bookedInShiftId, morePaise)
}

/** What was typed wrongly never came, or came another way: the cash book must not go on saying so. */
export function correctTaken(
  shop: Shop,
  before: Receipt,
  lr: Saved<Receipt>,
  { hasBill, moreWhy }: { hasBill: boolean; moreWhy: MoreWhy | undefined },
): void {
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
  if (!hasBill && lr.paymentIds.length === 0) correctDrawer(shop, before, lr, moreWhy)
  for (const payment of recordedOf(shop, lr)) {
    const amountPaise = Math.min(payment.amountPaise, left)
    left -= amountPaise
    // Money that was given back was there.
    if (payment.refunds.length > 0) continue
    if (amountPaise === 0) cancelPayment(shop.whole, payment.id, `Not on ${lr.number}`)
    else correctPayment(shop.whole, payment.id, { amountPaise, ...(source && { source }) })
  }
  if (hasBill || lr.paymentIds.length > 0) record(shop, lr, left)
}
