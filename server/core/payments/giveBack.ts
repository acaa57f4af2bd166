import { randomUUID } from 'node:crypto'
import { indiaDay } from '#/billing/indiaDay'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { checkTakesMoney } from '../banking/accounts'
import { asOneDeed } from '../bills/followers'
import { checkYearOpen } from '../books/closedYears'
import { isModuleOn } from '../settings/modules'
import { checkMayLower } from './receivedMoney'
import { paidBackHere } from '../till/shiftRecords'
import { tellIfLost } from '../team/tellOwner'
import { type Drawn, drawn, isOn } from './apply'
import { noted, type Worth } from './correct'
import { type Payment, payments, paymentsOf, type Refund } from './payments'
import { isHandedBack } from './isHandedBack'
import { records, sumOf, takeBack, write } from './table'

const CHEQUE_WAITS_WORDS =
  'The bank has not paid this cheque yet. Mark it as cleared in Cash & Bank, then give money back.'

interface Given {
  /** When it was, if that is not now: a bank's statement tells of it later. */
  createdAt?: string
}

/** Gives money back: first what no bill has used, then what the latest bills were paid with. */
export function refundPayment(
  shop: Shop,
  id: string,
  refund: Pick<Refund, 'amountPaise' | 'reason' | 'reference' | 'source' | 'bankAccountId'> & Given,
  { isMoney = true }: Worth = {},
): Saved<Payment> {
  if (isMoney) checkMayLower(shop)
  const payment = payments(shop).get(id)
  if (payment.status === 'CANCELLED') {
    return refuse(409, 'PAYMENT_CANCELLED', 'This payment is cancelled.')
  }
  checkYearOpen(shop, shop.madeAt())
  if (mayBounce(shop, payment)) refuse(409, 'CHEQUE_WAITS', CHEQUE_WAITS_WORDS)
  // What went to the tax office never came here.
  const leftPaise = payment.amountPaise - (payment.tdsPaise ?? 0) - sumOf(payment.refunds)
  if (refund.amountPaise > leftPaise) {
    refuse(409, 'MORE_THAN_PAID', 'That is more than is left of this payment.', { leftPaise })
  }
  const fromBillsPaise = Math.max(0, refund.amountPaise - payment.unappliedAmountPaise)
  const after = giveBack(shop, payment, refund, drawn(payment.allocations, fromBillsPaise))
  return noted(shop, 'refund', payment, after, refund.reason)
}

/**
 * A cheque that bounces takes its receipt back, which cannot be done once some of it was given away. A shop
 * without the cheque register never learns of either.
 */
const mayBounce = (shop: Shop, { source, chequeClearedOn }: Payment): boolean =>
  source === 'CHEQUE' && !chequeClearedOn && isModuleOn(shop, 'banking')

/** Gives back of what is held for one thing, or lets the shop keep it. What it has paid stays paid. */
export function releaseHeld(shop: Shop, payment: Saved<Payment>, refund: Back): Saved<Payment> {
  // What the shop keeps, or holds on as store credit, stays in the drawer.
  if (isHandedBack(refund)) checkMayLower(shop)
  checkYearOpen(shop, shop.madeAt())
  if (mayBounce(shop, payment)) refuse(409, 'CHEQUE_WAITS', CHEQUE_WAITS_WORDS)
  return giveBack(shop, payment, refund, { fromBills: [], allocations: payment.allocations })
}

/**
 * Such a release was noted by mistake: the money is held again. Store credit that came of it ends, unless some of
 * it was spent.
 */
export function undoRelease(shop: Shop, id: string, refundId: string): Saved<Payment> {
  const payment = payments(shop).get(id)
  const refund = payment.refunds.find((one) => one.id === refundId)
  if (!refund) return payment
  checkYearOpen(shop, refund.createdAt)
  const credit = refund.isKept && records(shop).first({ storeCreditOf: refundId })
  if (credit) {
    if (credit.unappliedAmountPaise !== credit.amountPaise) {
      refuse(409, 'CREDIT_SPENT', 'The customer has used this money on a bill already.')
    }
    records(shop).change(credit.id, { status: 'CANCELLED', unappliedAmountPaise: 0 })
  }
  const refunds = payment.refunds.filter((one) => one !== refund)
  return write(shop, payment, { refunds })
}

type Back = Omit<Refund, 'id' | 'createdAt' | 'fromBills'> & Given

/** Gives back of some payments, the latest money first: as much of each as `take` says. */
function refundLatest(
  shop: Shop,
  some: readonly Saved<Payment>[],
  { amountPaise, ...refund }: Back,
  take: (payment: Saved<Payment>, wantedPaise: number) => Drawn & { paise: number },
): void {
  // What is kept for the customer's next bill stays in the drawer.
  if (isHandedBack(refund)) checkMayLower(shop)
  checkYearOpen(shop, shop.madeAt())
  let wanted = amountPaise
  const latestFirst = some
    .filter((payment) => !mayBounce(shop, payment))
    .toSorted((a, b) => Date.parse(b.receivedAt) - Date.parse(a.receivedAt))
  asOneDeed(() => {
    for (const payment of latestFirst) {
      const { paise, ...parts } = take(payment, wanted)
      if (paise > 0) giveBack(shop, payment, { ...refund, amountPaise: paise }, parts)
      wanted -= paise
    }
  })
  if (wanted > 0) refuse(409, 'CHEQUE_WAITS', CHEQUE_WAITS_WORDS)
}

/** Gives back what one bill was paid with: of a bill whose goods came back. */
export const refundOfBill = (shop: Shop, invoiceId: string, back: Back): void =>
  refundLatest(shop, paymentsOf(shop, invoiceId), back, ({ allocations }, wantedPaise) => {
    const parts = drawn(allocations, wantedPaise, isOn(invoiceId))
    return { ...parts, paise: sumOf(parts.fromBills) }
  })

/** Gives back what no bill has used of some payments: goods came back that were paid on account. */
export const refundUnused = (shop: Shop, ids: readonly string[], back: Back): void =>
  refundLatest(
    shop,
    ids.map((id) => payments(shop).get(id)),
    back,
    ({ allocations, unappliedAmountPaise }, wantedPaise) => ({
      fromBills: [],
      allocations,
      paise: Math.min(wantedPaise, unappliedAmountPaise),
    }),
  )

function giveBack(
  shop: Shop,
  payment: Saved<Payment>,
  refund: Back,
  { fromBills, allocations }: Drawn,
): Saved<Payment> {
  const { createdAt = new Date(shop.madeAt()).toISOString() } = refund
  checkTakesMoney(shop, refund.bankAccountId, indiaDay(createdAt))
  takeBack(shop, fromBills)
  const isPaidOut = isHandedBack(refund)
  if (isPaidOut) tellIfLost(shop, 'billing.refund', { ...payment, ...refund })
  // What went back on another day left no drawer that is open now.
  const isToday = indiaDay(createdAt) === indiaDay(shop.madeAt())
  const given = isPaidOut && isToday ? paidBackHere(shop, payment) : {}
  const refunds = [
    ...payment.refunds,
    { id: randomUUID(), ...refund, ...given, createdAt, fromBills },
  ]
  return write(shop, payment, { allocations, refunds })
}
