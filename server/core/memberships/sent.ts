/*
 * Puts together what the rows and the page of an enrolment show, from its record, fees, bills and
 * payments. The page loads the fees once and turns them into bills, and these bills then decide
 * which payments are listed. That order matters: the search for payments uses the balances worked
 * out with the bills to tell whether the payer's own money explains what was paid. Amounts are
 * summed anew on each call.
 */
import { reminderPhoneOf } from '#/desks/memberships/rules/enrolmentFacts'
import type {
  Enrolment,
  EnrolmentBill,
  EnrolmentPayment,
  EnrolmentRow,
} from '#/desks/memberships/rules/enrolment'
import { billingModeOf } from '#/desks/memberships/rules/enrolmentDates'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { bills, sentBill } from '../bills/bills'
import { leftOnBills } from '../figures/leftOnBills'
import { paidOnAccount } from '../figures/paidOnAccount'
import { contacts } from '../parties/parties'
import type { AllocationInput } from '../payments/apply'
import { type Payment, payments, paymentsOf } from '../payments/payments'
import { type Enrolled, enrolments, sessionsLeft, statusOf } from './enrolments'
import { type Fee, feesOf } from './feeRecords'
import { isFree, planOf } from './fees'
import { photoOf } from './photos'
import { type Plan, plans } from './plans'
import { givenBackOn, renewalsOf, waitingFee } from './renew'

export interface Payer {
  displayName: string
  phone?: string | null | undefined
}

/** While it is frozen or cut nothing falls due: nobody is asked for a bill that never comes. */
export const nextBillOf = ({ status, nextDueOn }: Enrolled): string | null =>
  status === 'PAUSED' ? null : nextDueOn

/**
 * Without a payer the name and phone are null, and an empty phone becomes null too. The due date
 * goes through nextBillOf, so a paused enrolment shows none.
 */
export function rowOf(shop: Shop, e: Enrolled, plan: Plan, payer: Payer | null): EnrolmentRow {
  const { id, section, validTill, tradeFields } = e
  return {
    id,
    section,
    status: statusOf(shop, e),
    customerName: payer?.displayName ?? null,
    customerPhone: payer?.phone || null,
    reminderPhone: reminderPhoneOf(tradeFields),
    planName: plan.name,
    cycle: plan.cycle,
    billingMode: billingModeOf(plan),
    validTill,
    nextDueOn: nextBillOf(e),
    tradeFields,
  }
}

/** All bills that were ever made of it, the newest first. */
export function billsOf(shop: Shop, of: readonly Saved<Fee>[]): EnrolmentBill[] {
  const made = of.flatMap((fee) => {
    // Of a free fee only the last cancelled bill is marked, so a fee with three cancelled bills
    // offers one to bill again, not three.
    const free = isFree(fee) ? fee.cancelledBills.at(-1) : null
    // Cancelled bills go before the current one, oldest first, because the whole list is reversed
    // at the end. Ids that are null or find no bill drop out.
    return [...fee.cancelledBills, fee.invoiceId].flatMap((id) => {
      const bill = id ? bills(shop.whole).find(id) : null
      return bill ? { fee, bill, isFree: id === free } : []
    })
  })
  // Asked once for all the bills together; the function it gives back then answers for each.
  const leftOn = leftOnBills(
    shop,
    made.map(({ bill }) => bill),
  )
  return made
    .map(({ fee: { kind, periodFrom, periodTo }, bill, ...paid }) => ({
      id: bill.id,
      kind,
      periodFrom,
      periodTo,
      status: sentBill(bill).status,
      invoiceNumber: bill.invoiceNumber,
      invoiceDate: bill.invoiceDate,
      totalPaise: bill.totalPaise,
      balanceDuePaise: leftOn(bill),
      ...(paid.isFree && { isFree: true }),
    }))
    .toReversed()
}

interface FeePayment extends Pick<Saved<Payment>, 'id' | 'status' | 'receivedAt' | 'source'> {
  allocations: readonly AllocationInput[]
}

/** Money that no bill has had yet pays them, too: a fee that was paid on account is paid. */
function paymentsOfPayer({ whole }: Shop, contactId: string): FeePayment[] {
  // Grouped by the payment that the money came from, so each part can join that payment's own
  // allocations below. A payment with 600 allocated and 400 counted from its account then covers
  // 1000.
  const onAccount = Map.groupBy(paidOnAccount(whole, contactId), ({ from }) => from.id)
  return payments(whole)
    .list({ where: { contactId } })
    .map((payment) => ({
      ...payment,
      allocations: [...payment.allocations, ...(onAccount.get(payment.id) ?? [])],
    }))
}

/** By the one who pays: to look for each bill among all payments of the shop takes seconds after some years. */
export function paymentsFor(
  shop: Shop,
  contactId: string,
  of: readonly EnrolmentBill[],
): FeePayment[] {
  const own = paymentsOfPayer(shop, contactId)
  // Keyed by id, so a payment that covers two bills is listed once, and the payer's own entry with
  // its parts on account is not overwritten by a plain one.
  const known = new Map(own.map((payment) => [payment.id, payment]))
  // On a bill of 1000 with 200 still due, 800 is covered. If the payer's own parts add up to 800,
  // the search by bill is skipped; at 500 it runs.
  for (const { id, totalPaise, balanceDuePaise } of of) {
    const paid = own.flatMap((one) => one.allocations).filter(({ invoiceId }) => invoiceId === id)
    const paidPaise = paid.reduce((sum, { amountPaise }) => sum + amountPaise, 0)
    // Somebody else has paid the rest of it.
    if (paidPaise >= totalPaise - balanceDuePaise) continue
    // These are taken as they come: only the payer's own payments had parts on account added.
    for (const payment of paymentsOf(shop.whole, id)) {
      if (!known.has(payment.id)) known.set(payment.id, payment)
    }
  }
  return [...known.values()].filter(({ status }) => status !== 'CANCELLED')
}

/** What was paid on these bills, the newest first; not what was given back since. */
export function paidOn(
  shop: Shop,
  contactId: string,
  of: readonly EnrolmentBill[],
): EnrolmentPayment[] {
  // Drafts and cancelled bills are left out before the search, so money is counted only against
  // issued ones.
  const issued = of.filter(({ status }) => status === 'ISSUED')
  const ids = new Set(issued.map(({ id }) => id))
  // A payment shows only its share on these bills: of 1000 with 400 on some other bill, 600 is
  // listed. One with no share here sums to 0 and is dropped.
  return paymentsFor(shop, contactId, issued)
    .map((payment) => ({
      id: payment.id,
      receivedAt: payment.receivedAt,
      source: payment.source,
      amountPaise: payment.allocations
        .filter((part) => ids.has(part.invoiceId))
        .reduce((sum, part) => sum + part.amountPaise, 0),
    }))
    .filter(({ amountPaise }) => amountPaise > 0)
    .toSorted((a, b) => b.receivedAt.localeCompare(a.receivedAt))
}

/** An enrolment with all that its page shows. */
export function sentEnrolment(shop: Shop, id: string): Enrolment {
  const e = enrolments(shop).get(id)
  const plan = planOf(shop, e)
  const its = feesOf(shop, id)
  const made = billsOf(shop, its)
  // The pending plan may not be found any more; its id is still sent, with a null name.
  const pending = e.pendingPlanId ? plans(shop).find(e.pendingPlanId) : null
  // The pack number is taken off each session before it is sent. The waiting draft, the renewals
  // and the bills come from the same loaded fees, so they agree with each other.
  return {
    ...rowOf(shop, e, plan, contacts(shop.whole).find(e.contactId)),
    updatedAt: e.updatedAt,
    contactId: e.contactId,
    feePlanId: e.feePlanId,
    plan: { seats: plan.seats, reconnectFeePaise: plan.reconnectFeePaise },
    startOn: e.startOn,
    notes: e.notes,
    photo: photoOf(shop, id),
    pausedOn: e.pausedOn,
    pausedUntil: e.pausedUntil,
    pauseReason: e.pauseReason,
    pendingPlanId: e.pendingPlanId,
    pendingPlanName: pending?.name ?? null,
    pendingFrom: e.pendingFrom,
    billingNow: waitingFee(shop, its) !== undefined,
    renewals: renewalsOf(shop, e, its),
    billProblem: e.billProblem,
    isGivenBack: givenBackOn(shop, e) !== null,
    disconnectedOn: e.disconnectedOn,
    disconnectReason: e.disconnectReason,
    cancelReason: e.cancelReason,
    sessionsTotal: e.sessionsTotal,
    sessionsLeft: sessionsLeft(e),
    sessions: e.sessions.map(({ pack: _pack, ...visit }) => visit),
    concession: e.concession,
    bills: made,
    payments: paidOn(shop, e.contactId, made),
  }
}
