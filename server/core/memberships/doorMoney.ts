/*
 * Takes money from subscribers at the door, spreads it over their bills, and follows the cash
 * until it is handed over at the shop. Collecting makes a payment, a receipt that names the
 * collector, and allocations to issued bills; what is left stays on the payment until a later bill
 * is issued. The day's view and the handover both start from the same gathering of receipts and of
 * cash booked straight on a bill, so that they speak of the same takings. Handovers are stored per
 * collector and day, and there may be several.
 */
import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import type { Collector, CollectorDay, DoorReceipt } from '#/desks/memberships/rules/cableDesk'
import { DESK_PAY_SOURCES } from '#/desks/memberships/rules/fees'
import { day, paise, text } from '../../frame/input'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { bills } from '../bills/bills'
import { fitsOn } from '../bills/fitsOn'
import { followBills } from '../bills/followers'
import { takeMoney } from '../held/takeMoney'
import { valuesOf, WITH_PAYMENTS } from '../books/heads'
import { noteVersion } from '../changes/history'
import { contacts } from '../parties/parties'
import { allocate } from '../payments/apply'
import { payments } from '../payments/payments'
import { paidOutHere } from '../till/shiftRecords'
import { enrolments } from './enrolments'
import { fees, feesOf } from './feeRecords'
import {
  collectorName,
  collectors,
  labelOf,
  pageOfBook,
  type Receipt,
  receipts,
} from './receiptBooks'

/**
 * The amount is at least one paisa. A receipt number may come as digits or as a whole number and
 * ends as a number, so "0042" becomes 42.
 */
export const receiptInput = z.object({
  enrolmentId: text(100),
  amountPaise: paise.min(1),
  source: z.enum(DESK_PAY_SOURCES),
  bookId: text(100).nullish(),
  receiptNo: z
    .union([z.string().regex(/^\d{1,8}$/, 'Type a whole number.'), z.int()])
    .transform(Number)
    .nullish(),
})

/**
 * Fees without a bill, and bills that are not found, drop out. The order by invoice date is what
 * makes the oldest bill be paid first.
 */
const billsOf = (shop: Shop, enrolmentId: string) =>
  feesOf(shop, enrolmentId)
    .flatMap(({ invoiceId }) => (invoiceId ? (bills(shop.whole).find(invoiceId) ?? []) : []))
    .toSorted((a, b) => a.invoiceDate.localeCompare(b.invoiceDate))

/** Pays the oldest bills of a subscriber first; what is over stays on the account. */
export function collect(shop: Shop, sent: z.output<typeof receiptInput>): DoorReceipt {
  const { enrolmentId, amountPaise, source, bookId = null, receiptNo: typedNo = null } = sent
  const { contactId, tradeFields } = enrolments(shop).get(enrolmentId)
  // Without a book there is no page, and a typed receipt number is not used.
  const page = bookId ? pageOfBook(shop, bookId, typedNo) : null
  const receiptNo = page?.receiptNo ?? null
  // The payment refers to the book's label and number, or without a book to the account number of
  // the subscriber.
  const reference = page ? `${page.label} ${receiptNo}` : (tradeFields?.['accountNo'] ?? null)
  const payment = takeMoney(shop, { contactId, amountPaise, source, reference })
  noteVersion({ shop }, 'payment', 'original', payment)
  // The receipt goes to the collector of the book, whoever types it in; without a book it goes to
  // the member who is signed in. Its day is the Indian day on which the payment was received, and
  // handovers are matched by that day.
  receipts(shop).add({
    enrolmentId,
    paymentId: payment.id,
    bookId,
    receiptNo,
    collectorUserId: page?.collectorUserId ?? shop.userId ?? '',
    day: indiaDay(payment.receivedAt),
  })

  // Runs down as bills take their parts. With 50000 paise and two issued bills that can each take
  // 30000, the first gets 30000, the second 20000, and nothing is left over.
  let advancePaise = amountPaise
  const all = billsOf(shop, enrolmentId)
  const parts = all.flatMap((bill) => {
    // Drafts and cancelled bills get nothing here; a draft is paid from the rest once it is
    // issued.
    const part = bill.status === 'ISSUED' ? Math.min(advancePaise, fitsOn(bill)) : 0
    if (part <= 0) return []
    advancePaise -= part
    return { invoiceId: bill.id, amountPaise: part }
  })
  if (parts.length > 0) allocate(shop, payment.id, parts)
  // Only worth telling when money is left over and a draft is there to take it.
  const isWaiting = advancePaise > 0 && all.some(({ status }) => status === 'DRAFT')
  return {
    bookLabel: page?.label ?? null,
    receiptNo: receiptNo === null ? null : String(receiptNo),
    amountPaise,
    customerName: contacts(shop.whole).find(contactId)?.displayName ?? null,
    applied: parts.map((part) => ({
      amountPaise: part.amountPaise,
      invoiceNumber: all.find(({ id }) => id === part.invoiceId)?.invoiceNumber ?? '',
    })),
    advancePaise,
    problem: isWaiting
      ? 'A bill of this subscriber is still a draft. Once it is issued, it is paid with what is on the account.'
      : null,
  }
}

/** What somebody has paid too much at the door pays the next bill as soon as there is one. */
followBills(({ whole: shop }, { id: invoiceId }, deed) => {
  // Other deeds, and bills that belong to no fee, end here.
  const fee = deed === 'issued' ? fees(shop).first({ invoiceId }) : null
  if (!fee) return
  for (const { paymentId } of receipts(shop).list({ where: { enrolmentId: fee.enrolmentId } })) {
    const payment = payments(shop).get(paymentId)
    // A cancelled payment has nothing to give, whatever amount it still shows as unapplied.
    const leftPaise = payment.status === 'CANCELLED' ? 0 : payment.unappliedAmountPaise
    // The bill is read again in each round, because the payment before may have filled part of it.
    // If 30000 fits and the first payment has 20000 left, the second can give at most 10000.
    const amountPaise = Math.min(leftPaise, fitsOn(bills(shop).get(invoiceId)))
    if (amountPaise > 0) allocate(shop, paymentId, [{ invoiceId, amountPaise }])
  }
})

export const handoverInput = z.object({
  collectorUserId: text(100),
  day,
  handedPaise: paise,
})

/** The shop has the cash from the door on: this tells only whose pocket it is in. */
const handovers = (shop: Shop) =>
  shop.records<z.output<typeof handoverInput>>('cashHandover', 'Handover')

/**
 * The id is that of the receipt, or of the payment itself where no receipt was written.
 */
type Taken = Pick<Receipt, 'paymentId' | 'collectorUserId' | 'bookId' | 'receiptNo'> & {
  id: string
}

/** CROSS JOIN: the few payments of the day come first, and each finds its own fee, not every fee of the shop. */
const CASH_ON_FEES = `${WITH_PAYMENTS}
  SELECT own.id, own.made_by AS madeBy, json_extract(fee.data, '$.enrolmentId') AS enrolmentId
  FROM payment
  CROSS JOIN records AS own
    ON own.business_id = :business AND own.kind = 'payment' AND own.id = payment.id
  CROSS JOIN json_each(own.data, '$.allocations') AS part
  CROSS JOIN main.records AS fee INDEXED BY fees_by_bill
    ON fee.business_id = :business AND fee.kind = 'enrolmentFee'
    AND json_extract(fee.data, '$.invoiceId') = json_extract(part.value, '$.invoiceId')
  WHERE payment.source = 'CASH' AND own.made_by IS NOT NULL
    AND json_extract(own.data, '$.counterSessionId') IS NULL
  GROUP BY own.id ORDER BY own.created_at`

/**
 * Cash that somebody booked on a subscriber's bill itself, and not as a receipt: it is in the same pocket. What a till
 * took is in its drawer.
 */
function takenOnBills(shop: Shop, day: string, noted: readonly Taken[]): Taken[] {
  // The receipts of the enrolment are searched over all days, not just those of the day asked for;
  // otherwise a payment with a receipt under another day would be counted a second time.
  const hasReceipt = (paymentId: string, enrolmentId: string) =>
    [...noted, ...receipts(shop).list({ where: { enrolmentId } })].some(
      (one) => one.paymentId === paymentId,
    )
  // Both ends of the period are the same day. The query gives one row for each payment, even if it
  // is spread over several fees.
  return shop
    .rows<{ id: string; madeBy: string; enrolmentId: string }>(
      CASH_ON_FEES,
      valuesOf({ from: day, to: day }),
    )
    .filter(
      ({ id, enrolmentId }) =>
        enrolments(shop).find(enrolmentId)?.section === 'subscription' &&
        !hasReceipt(id, enrolmentId),
    )
    .map(({ id, madeBy: collectorUserId }) => ({
      id,
      paymentId: id,
      collectorUserId,
      bookId: null,
      receiptNo: null,
    }))
}

function takenOn(shop: Shop, asked: string): Taken[] {
  const noted = receipts(shop).list({ where: { day: asked } })
  return [...noted, ...takenOnBills(shop, asked, noted)]
}

/** What somebody took on a day in cash that is in no drawer yet: a till that took it itself has it already. */
function looseCash(shop: Shop, { collectorUserId, day: on }: z.output<typeof handoverInput>) {
  // A receipt says nothing of how its payment stands now, so each payment is read for its status,
  // source and till session.
  const taken = takenOn(shop, on)
    .filter((one) => one.collectorUserId === collectorUserId)
    .flatMap(({ paymentId }) => payments(shop).find(paymentId) ?? [])
    .filter(
      ({ status, source, counterSessionId }) =>
        status !== 'CANCELLED' && source === 'CASH' && !counterSessionId,
    )
  // Earlier handovers of the same day are taken off, so a second one finds only the rest. The
  // result falls below zero when more was handed over than was taken.
  const before = handovers(shop).list({ where: { day: on, collectorUserId } })
  return (
    taken.reduce((sum, { amountPaise }) => sum + amountPaise, 0) -
    before.reduce((sum, { handedPaise }) => sum + handedPaise, 0)
  )
}

export function handOver(shop: Shop, sent: z.output<typeof handoverInput>): void {
  // Somebody who is no longer among the collectors can still hand over, as long as one receipt
  // bears their id.
  const isKnown =
    collectors(shop).some(({ userId }) => userId === sent.collectorUserId) ||
    receipts(shop).first({ collectorUserId: sent.collectorUserId })
  if (!isKnown) refuse(404, 'NOT_FOUND', 'Collector not found')
  // Must be worked out before the handover is added, which would otherwise count against itself.
  // With 80000 loose and 100000 handed over, the drawer gets 80000, while the handover is stored
  // with the full 100000.
  const intoDrawerPaise = Math.min(sent.handedPaise, looseCash(shop, sent))
  // A payout with a minus sign puts the money into the drawer. Nothing is booked there if the
  // loose cash is zero or less.
  if (intoDrawerPaise > 0) paidOutHere(shop, -intoDrawerPaise)
  handovers(shop).add(sent)
}

/** Who took money from door to door on a day, and how much of the cash is in the shop. */
export function collectorDay(shop: Shop, asked: string): CollectorDay {
  const taken = takenOn(shop, asked).flatMap(
    ({ id, paymentId, collectorUserId, receiptNo, bookId }) => {
      const payment = payments(shop).find(paymentId)
      // A cancelled payment vanishes from the day, though its receipt is still stored.
      if (!payment || payment.status === 'CANCELLED') return []
      const { contactId, source, amountPaise } = payment
      return {
        collectorUserId,
        id,
        receiptNo: receiptNo === null ? null : String(receiptNo),
        bookLabel: labelOf(shop, bookId),
        customerName: (contactId && contacts(shop.whole).find(contactId)?.displayName) || null,
        source,
        amountPaise,
      }
    },
  )
  const handed = handovers(shop).list({ where: { day: asked } })
  // Built from takings and handovers together, so that somebody who only handed over money that
  // day is shown too, with nothing collected.
  const people = new Set([...taken, ...handed].map(({ collectorUserId }) => collectorUserId))
  return {
    collectors: Array.from(people, (collectorUserId): Collector => {
      const its = taken.filter((one) => one.collectorUserId === collectorUserId)
      // Asked with true it adds up the cash, with false everything else.
      const sum = (isCash: boolean) =>
        its.reduce(
          (total, { source, amountPaise }) =>
            total + ((source === 'CASH') === isCash ? amountPaise : 0),
          0,
        )
      const handedPaise = handed.reduce(
        (total, one) => total + (one.collectorUserId === collectorUserId ? one.handedPaise : 0),
        0,
      )
      // The difference counts cash only. 120000 collected and 100000 handed over leaves 20000 to
      // bring in; a negative figure means that more was handed over than collected.
      return {
        collectorUserId,
        name: collectorName(shop, collectorUserId),
        collectedCashPaise: sum(true),
        collectedOtherPaise: sum(false),
        handedPaise,
        differencePaise: sum(true) - handedPaise,
        receipts: its.map(({ collectorUserId: _whose, ...receipt }) => receipt),
      }
    }).toSorted((a, b) => a.name.localeCompare(b.name)),
  }
}
