import { reminderPhoneOf } from '#/desks/memberships/rules/enrolmentFacts'
import { dayPlus } from '#/billing/lawDays'
import type {
  CollectionArea,
  CollectionBillState,
  CollectionRow,
  CollectionSheet,
  EnrolmentLedger,
  FeesDue,
  LedgerRow,
  PaidFees,
} from '#/desks/memberships/rules/fees'
import { byClass } from '#/desks/memberships/rules/fees'
import { indiaDay } from '#/billing/indiaDay'
import { sumOf } from '#/billing/sumOf'
import { addMonths } from '#/sell/bill/rules/instalments'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { tried } from '../../frame/tried'
import { bills, issueBill } from '../bills/bills'
import { worthOf } from '../bills/worthOf'
import { openLinks } from '../collect/paymentLinks'
import { billsAsked, owedInAll, owedInAllBy } from '../figures/owedInAll'
import { contacts } from '../parties/parties'
import { type Enrolled, enrolments, statusOf } from './enrolments'
import { type Fee, fees, feesOf } from './feeRecords'
import { plans } from './plans'
import { isPaidBefore } from './renew'
import { billsOf, nextBillOf, paidOn, paymentsFor } from './sent'

/** What is told of whoever owes a fee. */
function payerOf(shop: Shop, e: Enrolled) {
  const payer = contacts(shop.whole).find(e.contactId)
  return {
    customerName: payer?.displayName ?? null,
    customerPhone: payer?.phone || null,
    reminderPhone: reminderPhoneOf(e.tradeFields),
    planName: plans(shop).find(e.feePlanId)?.name ?? '',
    tradeFields: e.tradeFields,
  }
}

/** The enrolments that the asking member sees, by their ids. */
const seenOf = (shop: Shop): Map<string, Enrolled> =>
  new Map(
    enrolments(shop)
      .list()
      .map((e) => [e.id, e]),
  )

/** The fees that are on a live bill, by that. */
const billedFees = (shop: Shop): Map<string, Saved<Fee>> =>
  new Map(
    fees(shop)
      .list()
      .flatMap((fee) => (fee.invoiceId ? [[fee.invoiceId, fee]] : [])),
  )

/** What is to be paid on issued fee bills, and the drafts that wait. `origin` is where customers reach us. */
export function feesDue(shop: Shop, origin: string): FeesDue {
  const [seen, billed, links] = [seenOf(shop), billedFees(shop), openLinks(shop, origin)]
  const of = (invoiceId: string) => seen.get(billed.get(invoiceId)?.enrolmentId ?? '')
  const items = billsAsked(shop).flatMap(({ id, invoiceNumber, balanceDuePaise, day }) => {
    const e = of(id)
    const { periodFrom = null, periodTo = null } = billed.get(id) ?? {}
    return e
      ? {
          invoiceId: id,
          enrolmentId: e.id,
          periodFrom,
          periodTo,
          invoiceNumber,
          invoiceDate: day,
          status: 'ISSUED',
          ...payerOf(shop, e),
          balanceDuePaise,
          payLink: links.get(id) ?? null,
        }
      : []
  })
  const drafts = bills(shop)
    .list({ where: { status: 'DRAFT' } })
    .flatMap(({ id, totalPaise }) => {
      const e = of(id)
      if (!e) return []
      const { customerName, planName, tradeFields } = payerOf(shop, e)
      return { invoiceId: id, customerName, planName, totalPaise, tradeFields }
    })
  return {
    items,
    drafts,
    byClass: byClass(items),
  }
}

/** Issues each by itself: one that cannot be issued keeps none of the others back. */
export function issueDrafts(shop: Shop, invoiceIds: readonly string[]) {
  const billed = billedFees(shop)
  const failed: { invoiceId: string; reason: string }[] = []
  for (const invoiceId of invoiceIds) {
    const done = tried(shop, () => {
      const fee = billed.get(invoiceId)
      if (!fee) return refuse(404, 'NOT_FOUND', 'This is no bill of a fee.')
      const bill = bills(shop).get(invoiceId)
      // Issued already, it is what was asked for.
      if (bill.status === 'ISSUED') return bill
      // Among forty others nobody sees that a student left before this month began.
      if (enrolments(shop.whole).get(fee.enrolmentId).status === 'CANCELLED') {
        refuse(
          409,
          'HAS_LEFT',
          'This enrolment was cancelled. Open the bill: issue it if it is still owed, else cancel it.',
        )
      }
      return issueBill(shop, invoiceId)
    })
    if (typeof done === 'string') failed.push({ invoiceId, reason: done })
  }
  return { issued: invoiceIds.length - failed.length, failed }
}

interface Month {
  from: string
  to: string
}

const coversMonth = ({ periodFrom, periodTo, dueOn }: Fee, { from, to }: Month): boolean =>
  (periodFrom ?? dueOn) <= to && (periodTo ?? dueOn) >= from

/** Whoever owes for an earlier month has not paid, also when this month's bill is not made yet. */
function stateOf(
  shop: Shop,
  ofMonth: Saved<Fee> | undefined,
  duePaise: number,
): CollectionBillState {
  if (duePaise > 0) return 'due'
  if (!ofMonth) return 'none'
  const bill = ofMonth.invoiceId ? bills(shop.whole).find(ofMonth.invoiceId) : null
  return bill?.status === 'DRAFT' ? 'draft' : 'paid'
}

/**
 * The subscribers of a month by their areas, with all that each has to pay by its end, and what is left from the old
 * paper book: whoever knocks asks for that, too.
 */
export function collectionSheet(shop: Shop, month: string, origin: string): CollectionSheet {
  const from = `${month}-01`
  const days = { from, to: dayPlus(addMonths(from, 1), -1) }
  const links = openLinks(shop, origin)
  const owed = owedInAll(shop)
  const open = new Map(owed.flatMap((one) => one.bills).map((bill) => [bill.id, bill]))
  const fromOldBook = new Map(owed.map((one) => [one.contactId, one.openingPaise]))
  const byMember = Map.groupBy(fees(shop).list(), ({ enrolmentId }) => enrolmentId)
  const rows = enrolments(shop)
    .list({ where: { section: 'subscription' } })
    .filter(({ startOn, cancelledOn }) => startOn <= days.to && (cancelledOn ?? from) >= from)
    .map((e): CollectionRow => {
      const its = (byMember.get(e.id) ?? []).filter(({ dueOn }) => dueOn <= days.to)
      const due = its.flatMap(({ invoiceId }) => open.get(invoiceId ?? '') ?? [])
      const ofMonth = its.findLast(
        (fee) => coversMonth(fee, days) && (fee.invoiceId || isPaidBefore(shop, fee)),
      )
      const oldPaise = fromOldBook.get(e.contactId) ?? 0
      // Who has two connections is asked for it once.
      fromOldBook.delete(e.contactId)
      const balanceDuePaise = oldPaise + sumOf(due, (bill) => bill.balanceDuePaise)
      const oldest = due.toSorted((a, b) => a.day.localeCompare(b.day))
      return {
        id: e.id,
        ...payerOf(shop, e),
        billState: stateOf(shop, ofMonth, balanceDuePaise),
        balanceDuePaise,
        invoiceNumber:
          (oldPaise === 0 && oldest.map((bill) => bill.invoiceNumber).join(', ')) || null,
        payLink: oldest.flatMap((bill) => links.get(bill.id) ?? []).join(' ') || null,
        status: statusOf(shop, e),
        validTill: e.validTill,
        nextDueOn: nextBillOf(e),
      }
    })
    // Who is away, or cut off, is at no door that owes something.
    .filter(({ status, billState }) => status !== 'PAUSED' || billState !== 'none')
  const isUnpaid = ({ billState }: CollectionRow) => billState !== 'paid'
  const byArea = Map.groupBy(rows, ({ tradeFields }) => tradeFields?.['area'] ?? null)
  const areas = [...byArea].map(([area, its]): CollectionArea => ({
    area,
    count: its.length,
    unpaid: its.filter(isUnpaid).length,
    dueTotalPaise: sumOf(its, (row) => row.balanceDuePaise),
    rows: its,
  }))
  return {
    month,
    total: rows.length,
    unpaid: rows.filter(isUnpaid).length,
    dueTotalPaise: sumOf(rows, (row) => row.balanceDuePaise),
    // Who has no area comes last.
    areas: areas.toSorted((a, b) =>
      a.area === null ? 1 : b.area === null ? -1 : a.area.localeCompare(b.area),
    ),
  }
}

/** What was billed and what was paid, the oldest first. Drafts are told, and owed by nobody yet. */
export function ledgerOf(shop: Shop, id: string): EnrolmentLedger {
  const { contactId } = enrolments(shop).get(id)
  const its = feesOf(shop, id)
  // As its bill says it: that is the same in every language.
  const names = new Map(
    its.flatMap(({ invoiceId, cancelledBills, name, lines }) =>
      [...cancelledBills, invoiceId].map(
        (billId) => [billId, lines[0]?.description ?? name] as const,
      ),
    ),
  )
  const live = billsOf(shop, its).filter(({ status }) => status !== 'CANCELLED')
  const billed = live.map((bill): LedgerRow => ({
    kind: 'BILL',
    id: bill.id,
    date: indiaDay(bill.invoiceDate),
    draft: bill.status === 'DRAFT',
    label: names.get(bill.id) ?? '',
    ref: bill.invoiceNumber,
    billedPaise: bill.status === 'DRAFT' ? 0 : worthOf(bills(shop.whole).get(bill.id)),
    paidPaise: 0,
  }))
  const paid = paidOn(shop, contactId, live).map(
    ({ id: paymentId, receivedAt, source, amountPaise }): LedgerRow => ({
      kind: 'PAYMENT',
      id: paymentId,
      date: indiaDay(receivedAt),
      draft: false,
      label: source,
      ref: null,
      billedPaise: 0,
      paidPaise: amountPaise,
    }),
  )
  const rows = [...billed, ...paid].toSorted((a, b) => a.date.localeCompare(b.date))
  const duePaise = sumOf(
    live.filter(({ status }) => status === 'ISSUED'),
    (bill) => bill.balanceDuePaise,
  )
  return {
    rows,
    billedPaise: sumOf(rows, (row) => row.billedPaise),
    paidPaise: sumOf(rows, (row) => row.paidPaise),
    duePaise,
    besidesPaise: Math.max(0, owedInAllBy(shop, contactId) - duePaise),
  }
}

/** What was paid in a period, bill by bill: a parent shows it to the tax office, so what was given back is not in it. */
export function paidFees(shop: Shop, id: string, from: string, to: string): PaidFees {
  const e = enrolments(shop).get(id)
  const live = billsOf(shop, feesOf(shop, id)).filter(({ status }) => status === 'ISSUED')
  const numbers = new Map(live.map((bill) => [bill.id, bill.invoiceNumber]))
  const payments = paymentsFor(shop, e.contactId, live)
    .flatMap((payment) =>
      payment.allocations
        .filter((part) => numbers.has(part.invoiceId))
        .map((part) => ({
          date: indiaDay(payment.receivedAt),
          amountPaise: part.amountPaise,
          mode: payment.source,
          billNumber: numbers.get(part.invoiceId) ?? null,
        })),
    )
    .filter(({ date }) => date >= from && date <= to)
    .toSorted((a, b) => a.date.localeCompare(b.date))
  const payerName = contacts(shop.whole).find(e.contactId)?.displayName ?? null
  return {
    studentName: e.tradeFields?.['studentName'] ?? payerName ?? '',
    payerName,
    classBatch: e.tradeFields?.['classBatch'] ?? null,
    from,
    to,
    payments,
    totalPaidPaise: sumOf(payments, (one) => one.amountPaise),
    stillOwedPaise: sumOf(live, (bill) => bill.balanceDuePaise),
  }
}
