/*
 * Follows freight that is paid at the destination: what is due on a lorry receipt, what was taken
 * for it, and whether the cash was handed in. A collection only links a receipt to a payment;
 * takenOf joins the two and drops cancelled payments, and the other functions build on its result.
 * Dues go through dueOn, which prepares the bills for a list of receipts and then has dueOf work
 * out one at a time. collectToPay takes the money and adds the collection, and depositCash marks
 * it as handed in later.
 */
import { z } from 'zod'
import { type CashWarning, cashWarningOf } from '#/billing/cashLimits'
import { indiaDay } from '#/billing/indiaDay'
import { daysBetween } from '#/billing/lawDays'
import { sumOf } from '#/billing/sumOf'
import type { LrToPaySheet, ToPayCollection, ToPayDueList } from '#/desks/transport/fleet/records'
import { paise, text } from '../../frame/input'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { type Bill, bills } from '../bills/bills'
import { fitsOn } from '../bills/fitsOn'
import { leftOnBills } from '../figures/leftOnBills'
import { contacts } from '../parties/parties'
import { allocate } from '../payments/apply'
import { bringToDrawer } from '../payments/correct'
import { type Payment, payments } from '../payments/payments'
import { takePayment } from '../payments/take'
import { lrBranches } from '../transport/branches'
import { billedPartyOf } from '../transport/freightTax'
import { liveBillOf, lorryReceipts, type Receipt, receiptsWith } from '../transport/lorryReceipts'
import { leftOfBooking } from '../transport/leftOfBooking'
import { payMode } from './advances'

/** Freight that was taken at the destination. The money is the payment. */
interface Collection {
  lrId: string
  /**
   * Amount, mode and time are read from this payment and not copied here, so a refund shows in the
   * dues without a change to the collection.
   */
  paymentId: string
  collectedByName: string | null
  /** The day on which cash reached the office. */
  depositedAt: string | null
  depositNote: string | null
}

const collections = (shop: Shop): Records<Collection> =>
  shop.records<Collection>('toPayCollection', 'Collection')

export const collectInput = z.object({
  lrId: z.string(),
  amountPaise: paise.min(1),
  mode: payMode,
  collectedByName: text(60).nullish(),
  receivedFrom: text(80).nullish(),
})

interface Taken extends Saved<Collection> {
  payment: Saved<Payment>
  /** What was not given back again. */
  paise: number
}

/** One whose payment was cancelled was never taken. */
function takenOf(shop: Shop, where: Partial<Collection> = {}): Taken[] {
  const { whole } = shop
  return collections(whole)
    .list({ where })
    .flatMap((one) => {
      const payment = payments(whole).get(one.paymentId)
      // Refunds count here however they were paid, because what went back to the party was not
      // collected. A payment that is refunded in full, but not cancelled, stays in the list with
      // 0.
      const back = payment.refunds.reduce((sum, { amountPaise }) => sum + amountPaise, 0)
      return payment.status === 'CANCELLED'
        ? []
        : [{ ...one, payment, paise: payment.amountPaise - back }]
    })
}

/** What was collected at the destinations, by the receipts' ids. */
export const collectedFor = (shop: Shop): Map<string, number> =>
  new Map(
    [...Map.groupBy(takenOf(shop), ({ lrId }) => lrId)].map(([id, taken]) => [id, paiseOf(taken)]),
  )

const paiseOf = (taken: readonly Taken[]): number => sumOf(taken, ({ paise }) => paise)

type CollectedOf = (lrId: string) => number

/**
 * Null while the receipt is on no live bill. The bill is read from the whole shop, not from the
 * caller's part of it.
 */
const freightBillOf = (shop: Shop, lr: Saved<Receipt>): Saved<Bill> | null => {
  const billId = liveBillOf(shop, lr)
  return billId ? bills(shop.whole).get(billId) : null
}

/** Tells what of some receipts is still to be collected. */
function dueOn(shop: Shop, lrs: readonly Saved<Receipt>[], collectedOf: CollectedOf) {
  // Bills and what is left on them are looked up once for the whole list. The returned function
  // may be asked only about receipts from that list: any other would pass for one without a bill.
  const billed = new Map(lrs.map((lr) => [lr.id, freightBillOf(shop, lr)]))
  const leftOn = leftOnBills(
    shop,
    [...billed.values()].flatMap((bill) => bill ?? []),
  )
  return (lr: Saved<Receipt>): number => {
    const bill = billed.get(lr.id) ?? null
    if (lr.status === 'CANCELLED') return 0
    return dueOf(shop, lr, { collectedOf, bill, leftPaise: bill ? leftOn(bill) : 0 })
  }
}

interface Paid {
  collectedOf: CollectedOf
  bill: Saved<Bill> | null
  /**
   * What is still open on the bill. Without a bill it is 0, and dueOf returns before reading it.
   */
  leftPaise: number
}

/** Of a bill for several receipts, what was paid otherwise than for one of them is for the oldest. */
function dueOf(shop: Shop, lr: Saved<Receipt>, { collectedOf, bill, leftPaise }: Paid): number {
  const billedOf = (one: Saved<Receipt>) => one.billedPaise ?? one.totalPaise
  // Stops at 0, so that too much collected for one receipt does not make another on the same bill
  // look paid.
  const openOf = (one: Saved<Receipt>, morePaise = 0) =>
    Math.max(0, billedOf(one) + morePaise - leftOfBooking(shop, one) - collectedOf(one.id))
  // Without an issued bill, a receipt stands for itself: its own total, less what was left of the
  // booking money and what was collected.
  if (bill?.status !== 'ISSUED') return openOf(lr)
  if (leftPaise === 0) return 0
  const together = receiptsWith(shop, 'invoiceId', bill.id)
  // The rate may have changed since the goods were booked.
  const dearerPaise = Math.max(0, bill.totalPaise - sumOf(together, billedOf))
  // The first receipt in the list carries what the bill is dearer by. Receipts of 1,000 and 600 on
  // a bill of 1,700 are open with 1,100 and 600.
  const open = together.map((one, at) => ({ one, paise: openOf(one, at === 0 ? dearerPaise : 0) }))
  // Worked out backwards: what the receipts have open, less what the bill has open, was paid on
  // the bill in some other way. With 1,100 and 600 open and 1,400 left, that is 300, so the first
  // still owes 800 and the second 600, together the 1,400 again.
  let paidPaise = sumOf(open, ({ paise }) => paise) - leftPaise
  for (const { one, paise } of open) {
    // paidPaise is below zero when the bill has more open than its receipts; then nothing is taken
    // off.
    const part = Math.min(paise, Math.max(0, paidPaise))
    if (one.id === lr.id) return paise - part
    paidPaise -= part
  }
  return 0
}

/**
 * The amount is what remains after refunds. toPayDue replaces it with the cash that has to be
 * handed in, which can differ.
 */
function sent(shop: Shop, { id, lrId, collectedByName, payment, ...one }: Taken): ToPayCollection {
  const lr = lorryReceipts(shop.whole).get(lrId)
  const branch = lr.deliveryBranchId ? lrBranches(shop).find(lr.deliveryBranchId) : null
  return {
    id,
    lrNumber: lr.number,
    collectedAt: payment.receivedAt,
    collectedByName,
    mode: payment.source,
    amountPaise: one.paise,
    branchName: branch?.name ?? null,
    deposited: one.depositedAt !== null,
  }
}

export function toPaySheet(shop: Shop, lrId: string): LrToPaySheet {
  const lr = lorryReceipts(shop).get(lrId)
  const taken = takenOf(shop, { lrId })
  const collectedPaise = paiseOf(taken)
  // For duePaise, the collections are looked up by id again instead of using collectedPaise: on a
  // shared bill, dueOf also asks about the other receipts.
  return {
    toPay: lr.paymentBasis === 'TO_PAY',
    totalPaise: lr.totalPaise,
    billedPaise: lr.billedPaise ?? lr.totalPaise,
    collectedPaise,
    advancePaise: leftOfBooking(shop, lr),
    items: taken.map((one) => sent(shop, one)),
    duePaise: dueOn(shop, [lr], (id) => paiseOf(takenOf(shop, { lrId: id })))(lr),
  }
}

/** What the bank gave back, or a till that never had this cash, has left it as it was. */
function toHandInPaise({ payment }: Taken): number {
  // Refunds without a source count as cash, and those without a till as given by the till that
  // took the payment. Of 5,000 in cash, with 1,000 refunded from the same till and 500 by bank,
  // 4,000 is to be handed in, although only 3,500 counts as collected.
  const { amountPaise, counterSessionId, refunds } = payment
  const outOfIt = refunds.filter(
    ({ isKept, source = 'CASH', counterSessionId: givenBy = counterSessionId }) =>
      !isKept && source === 'CASH' && givenBy === counterSessionId,
  )
  return amountPaise - sumOf(outOfIt, (refund) => refund.amountPaise)
}

export function toPayDue(shop: Shop): ToPayDueList {
  const taken = takenOf(shop)
  // Grouped once for all receipts, as dueOf may ask about the same one several times.
  const byLr = Map.groupBy(taken, ({ lrId }) => lrId)
  const collectedOf = (id: string) => paiseOf(byLr.get(id) ?? [])
  const today = indiaDay(shop.db.now())
  const toPay = lorryReceipts(shop).list({ where: { paymentBasis: 'TO_PAY' } })
  const duePaiseOf = dueOn(shop, toPay, collectedOf)
  const items = toPay
    .flatMap((lr) => {
      const duePaise = duePaiseOf(lr)
      // A receipt that is paid up leaves this list, but its cash stays under undeposited until it
      // is handed in, since that list is built from the collections.
      if (duePaise === 0) return []
      const branch = lr.deliveryBranchId ? lrBranches(shop).find(lr.deliveryBranchId) : null
      return {
        id: lr.id,
        number: lr.number,
        duePaise,
        toPlace: lr.toPlace,
        collectedPaise: collectedOf(lr.id),
        partyName: contacts(shop).find(billedPartyOf(lr))?.displayName ?? null,
        delivered: lr.status === 'DELIVERED',
        branchName: branch?.name ?? null,
        ageDays: daysBetween(lr.lrDate, today) ?? 0,
        advancePaise: leftOfBooking(shop, lr),
      }
    })
    .toSorted((a, b) => b.ageDays - a.ageDays)
  return {
    duePaise: items.reduce((sum, { duePaise }) => sum + duePaise, 0),
    items,
    undeposited: taken
      .filter(({ payment, depositedAt }) => payment.source === 'CASH' && !depositedAt)
      .map((one) => ({ ...sent(shop, one), amountPaise: toHandInPaise(one) })),
  }
}

/** What somebody has still to pay for goods at the door, receipt by receipt. */
export function toPayBy(shop: Shop, contactId: string): { lrId: string; duePaise: number }[] {
  const own = (['consigneeContactId', 'consignorContactId'] as const)
    .flatMap((party) =>
      lorryReceipts(shop).list({ where: { paymentBasis: 'TO_PAY', [party]: contactId } }),
    )
    .filter((lr) => billedPartyOf(lr) === contactId)
  // Spares reading all collections for a party that has no such receipt.
  if (own.length === 0) return []
  const collected = collectedFor(shop)
  const duePaiseOf = dueOn(shop, own, (id) => collected.get(id) ?? 0)
  // Receipts with nothing due stay in with 0, unlike in toPayDue.
  return own.map((lr) => ({ lrId: lr.id, duePaise: duePaiseOf(lr) }))
}

interface Collected extends Omit<z.output<typeof collectInput>, 'mode'> {
  /**
   * Typed by the payment and not by payMode, because it is passed on to takePayment as the source.
   */
  mode: Payment['source']
}

/** A receipt of the party. A freight bill that is issued already takes it at once, a later one when it is. */
export function collectToPay(
  shop: Shop,
  { lrId, amountPaise, mode, receivedFrom, collectedByName = null }: Collected,
): ToPayCollection & { cashWarning: CashWarning | null } {
  const lr = lorryReceipts(shop).get(lrId)
  const { toPay, duePaise } = toPaySheet(shop, lrId)
  if (!toPay) refuse(409, 'NOT_TO_PAY', 'This lorry receipt is not booked "To pay".')
  if (duePaise === 0) refuse(409, 'NOTHING_DUE', 'Nothing is due on this lorry receipt.')
  const payment = takePayment(shop, {
    source: mode,
    amountPaise,
    contactId: billedPartyOf(lr),
    reference: lr.number,
    payerName: receivedFrom,
  })
  // Ties the money to this receipt before any of it is allocated, as the freight bill may not
  // exist yet.
  payments(shop).change(payment.id, { isAdvance: true, lorryReceiptId: lrId })
  const bill = freightBillOf(shop, lr)
  // Of 5,000 taken for a bill with room for 3,000, only 3,000 is allocated here. Where nothing
  // fits, no allocation is made at all.
  const part = bill?.status === 'ISSUED' ? Math.min(amountPaise, fitsOn(bill)) : 0
  if (bill && part > 0) allocate(shop, payment.id, [{ invoiceId: bill.id, amountPaise: part }])
  const { id } = collections(shop).add({
    lrId,
    paymentId: payment.id,
    collectedByName,
    depositedAt: null,
    depositNote: null,
  })
  // Read back through takenOf to get the payment and the net amount with it. It is found, because
  // its payment was taken just above.
  const taken = takenOf(shop, { lrId }).find((one) => one.id === id)!
  return { ...sent(shop, taken), cashWarning: cashWarningOf(payment) }
}

export function depositCash(shop: Shop, id: string, note: string | null): ToPayCollection {
  const { depositedAt, lrId } = collections(shop).get(id)
  // A function, because it is needed twice: before the change for the payment, and after it so
  // that the answer says "deposited".
  const takenNow = () => takenOf(shop, { lrId }).find((one) => one.id === id)
  // Calling this again keeps the first time and note and moves no cash a second time.
  if (!depositedAt) {
    const cash = takenNow()
    // A till that took it itself has it already.
    if (cash?.payment.source === 'CASH' && !cash.payment.counterSessionId) {
      bringToDrawer(shop, cash.paymentId)
    }
    collections(shop).change(id, { depositedAt: shop.db.stamp(), depositNote: note })
  }
  const taken = takenNow()
  return taken ? sent(shop, taken) : refuse(409, 'PAYMENT_CANCELLED', 'This payment is cancelled.')
}

/** What was taken for some receipts, for the freight bill that they come on. */
export const paymentsTakenFor = (shop: Shop, lrs: readonly Saved<Receipt>[]): string[] =>
  lrs.flatMap(({ id: lrId }) => takenOf(shop, { lrId }).map(({ paymentId }) => paymentId))
