import { indiaDay } from '#/billing/indiaDay'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { accountAfter } from '../banking/accounts'
import { bills } from '../bills/bills'
import { fitsOn } from '../bills/fitsOn'
import { asOneDeed } from '../bills/followers'
import { bookedDay, checkYearOpen } from '../books/closedYears'
import { refuseDayToCome } from '../documents/dayToCome'
import { noteVersion } from '../changes/history'
import { ownPartOf } from '../figures/terms'
import { shiftHere, shiftOnDay } from '../till/shiftRecords'
import { checkMayLower } from './receivedMoney'
import { countsAt, setAgainst } from './apply'
import { cashOfDay, checkCashOfDay } from './cashLimits'
import { type Payment, payments } from './payments'
import { records, sumOf, takeBack, write } from './table'
import { isInNoDrawer } from './take'

/**
 * For what only counts as money: an old item that pays a bill, a commission off the khata, a cheque that the
 * bank has not paid. None of it can be taken out of a drawer.
 */
export interface Worth {
  isMoney?: boolean
}

interface Why extends Worth {
  /** For the history, and for the owner. */
  reason?: string | null
}

/** Whichever desk it is changed from, its history tells of it, and so does the owner's alert. */
export function noted(
  shop: Shop,
  action: 'edit' | 'void' | 'refund',
  before: Saved<Payment>,
  after: Saved<Payment>,
  reason: string | null,
): Saved<Payment> {
  const told = (payment: Saved<Payment>) => ({
    ...payment,
    refundedPaise: sumOf(payment.refunds),
  })
  noteVersion({ shop }, 'payment', action, told(after), { before: told(before), reason })
  return after
}

type Correction = Partial<Pick<Payment, 'amountPaise' | 'source' | 'receivedAt'>>

const isSameDay = (one: string, other: string): boolean => indiaDay(one) === indiaDay(other)

const PRESSED_IN_HASTE: readonly Payment['source'][] = ['UPI', 'CARD']

/**
 * Cash that was booked as UPI or by card. Whoever took it says so himself on the same day, as long as its drawer is
 * still to be counted: that then has to hold so much more.
 */
const isPutRight = (shop: Shop, payment: Payment, source: Payment['source']): boolean =>
  PRESSED_IN_HASTE.includes(payment.source) &&
  source === 'CASH' &&
  indiaDay(payment.receivedAt) === indiaDay(shop.madeAt()) &&
  !isInNoDrawer(shop, payment)

const isLowered = (
  shop: Shop,
  payment: Payment,
  { amountPaise, source = payment.source, receivedAt }: Correction,
): boolean =>
  (amountPaise ?? payment.amountPaise) < payment.amountPaise ||
  (source !== payment.source && !isPutRight(shop, payment, source)) ||
  !isSameDay(receivedAt ?? payment.receivedAt, payment.receivedAt)

/** A customer's money pays no insurer's part: only what paid some of that before is the insurer's, or a lender's. */
function mayPayOn(shop: Shop, payment: Payment, invoiceId: string, beforePaise: number): number {
  const bill = bills(shop).get(invoiceId)
  const ownPaise = ownPartOf(shop, bill)
  return payment.insuredJobId || beforePaise > ownPaise ? fitsOn(bill) : ownPaise
}

/** Cash that was taken elsewhere reaches the till that asks, and lies there at whatever sum it turns out to be. */
export function bringToDrawer(shop: Shop, id: string): void {
  records(shop).change(id, { counterSessionId: shiftHere(shop)?.id ?? null })
}

/** What was typed wrong. The bills that it paid keep as much of it as there is now. */
export const correctPayment: typeof putRight = (...sent) => asOneDeed(() => putRight(...sent))

function putRight(
  shop: Shop,
  id: string,
  changes: Correction,
  { isMoney = true, reason = null }: Why = {},
): Saved<Payment> {
  const payment = payments(shop).get(id)
  if (payment.status === 'CANCELLED') {
    return refuse(409, 'PAYMENT_CANCELLED', 'This payment is cancelled.')
  }
  checkNoCredit(payment)
  if (isMoney && isLowered(shop, payment, changes)) checkMayLower(shop)
  checkYearOpen(shop, bookedDay(payment, payment.receivedAt))
  const receivedAt = changes.receivedAt ?? payment.receivedAt
  const isMoved = !isSameDay(receivedAt, payment.receivedAt)
  if (isMoved) {
    refuseDayToCome(shop, indiaDay(receivedAt))
    checkYearOpen(shop, receivedAt)
  }
  const dated = { receivedAt, bookedOn: isMoved ? null : payment.bookedOn }
  const refundedPaise = sumOf(payment.refunds)
  const amountPaise = changes.amountPaise ?? payment.amountPaise
  if (amountPaise < refundedPaise) {
    refuse(409, 'MORE_REFUNDED', 'More than that was already given back of this payment.', {
      refundedPaise,
    })
  }
  if (amountPaise - refundedPaise < (payment.tdsPaise ?? 0)) {
    refuse(422, 'TDS_TOO_HIGH', 'The TDS cannot be more than what is paid.')
  }
  takeBack(shop, payment.allocations)
  const refunds = payment.refunds.map((refund) => ({
    ...refund,
    fromBills: refund.fromBills.map(({ invoiceId, amountPaise: part, invoice }) => ({
      invoiceId,
      amountPaise: part,
      invoice,
      ...countsAt(shop, bills(shop).get(invoiceId), { ...payment, ...dated }),
    })),
  }))
  write(shop, payment, {
    ...changes,
    ...dated,
    amountPaise,
    // What was given back of it is found by the drawer that it is in.
    ...(isMoved &&
      refunds.length === 0 && {
        counterSessionId: shiftOnDay(shop, payment.counterSessionId, indiaDay(receivedAt)),
      }),
    bankAccountId: accountAfter(
      shop,
      { ...payment, mode: payment.source },
      { mode: changes.source ?? payment.source },
    ),
    refunds,
    // By another sum it may be the customer's own.
    ...(payment.isInsurersBySum && { insuredJobId: null }),
    allocations: [],
  })
  // Money that was all for bills still is when there turns out to be more of it.
  const wasAllUsed = payment.unappliedAmountPaise === 0
  let left = amountPaise - refundedPaise
  // In two parts it would find the room on a bill twice.
  const byBill = Map.groupBy(payment.allocations, ({ invoiceId }) => invoiceId)
  const wanted = [...byBill].flatMap(([invoiceId, parts]) => {
    const before = sumOf(parts)
    const most = wasAllUsed ? Math.max(mayPayOn(shop, payment, invoiceId, before), before) : before
    const part = Math.min(left, most)
    left -= part
    return part > 0 ? [{ invoiceId, amountPaise: part }] : []
  })
  const after =
    wanted.length > 0 ? setAgainst(shop, id, wanted, payment.allocations) : payments(shop).get(id)
  const isMoreCash = isMoved || after.source !== payment.source || amountPaise > payment.amountPaise
  if (isMoreCash && after.source === 'CASH' && after.contactId) {
    // A stranger's cash is counted with nobody else's.
    checkCashOfDay(shop, Math.max(amountPaise, cashOfDay(shop, after.contactId, receivedAt)))
  }
  return noted(shop, 'edit', payment, after, reason)
}

/** Store credit is money that came with another payment. */
function checkNoCredit({ storeCreditOf }: Payment): void {
  if (storeCreditOf) {
    refuse(
      409,
      'STORE_CREDIT',
      'This is store credit from a credit note. It can be spent on a bill or given back, not changed.',
    )
  }
}

export function cancelPayment(
  shop: Shop,
  id: string,
  cancelReason: string | null,
  { isMoney = true }: Worth = {},
): Saved<Payment> {
  const payment = payments(shop).get(id)
  if (payment.status === 'CANCELLED') return payment
  if (isMoney) checkMayLower(shop)
  if (payment.refunds.length > 0) {
    refuse(409, 'PAYMENT_REFUNDED', 'Some of this payment was given back: it cannot be cancelled.')
  }
  checkNoCredit(payment)
  checkYearOpen(shop, bookedDay(payment, payment.receivedAt))
  takeBack(shop, payment.allocations)
  const after = write(shop, payment, {
    status: 'CANCELLED',
    allocations: [],
    ...(isMoney && { cancelledOn: payment.allocations }),
    unappliedAmountPaise: 0,
    cancelReason,
  })
  return noted(shop, 'void', payment, after, cancelReason)
}
