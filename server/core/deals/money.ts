import { sumOf } from '#/billing/sumOf'
import { bareNumber } from '#/billing/bareNumber'
import type { BookingMode, BookingWhy } from '#/desks/vehicles/deals/rules/deal'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { billNumbered, billWithNumber } from '../bills/billNumbered'
import type { Bill } from '../bills/bills'
import { followBills } from '../bills/followers'
import { standingBill } from '../bills/takenBack'
import { checkYearOpen } from '../books/closedYears'
import { tellTerms } from '../figures/terms'
import { customerNamed, isNamed } from '../parties/customerNamed'
import { contacts } from '../parties/parties'
import { payFrom } from '../deskBills/payFrom'
import { type MoneyTaken, takeMoney } from '../held/takeMoney'
import { advancesOf, applyAdvances, takeAdvance } from '../orders/advances'
import { vehiclesOn } from '../registers/resales'
import { VEHICLE_HSN } from '../reports/trade/billFacts'
import { freeOfCredited, freeTooMuch, takeOffBill } from '../payments/apply'
import { cancelPayment, correctPayment } from '../payments/correct'
import type { Payment } from '../payments/payments'
import {
  bookedPaise,
  type Deal,
  deals,
  financerOwes,
  loanOf,
  saleBillOf,
  tellBuyers,
} from './deals'
import { findLoan, takeLoanAlong, withLoanOn } from './loanOnBill'

/** Goods bear their GST on the bill: none is due on money that comes before. */
const FOR_GOODS = { kind: 'GOODS', gstRateBps: 0, intraState: true, reviewText: null } as const

/** The customer in the shop's list, who is added if need be: money that came is somebody's. */
function customerOf(shop: Shop, deal: Saved<Deal>): string {
  if (deal.contactId) return deal.contactId
  const id = customerNamed(shop, {
    name: deal.customerName,
    phone: deal.customerPhone,
    address: deal.customerAddress,
  })
  deals(shop).change(deal.id, { contactId: id })
  return id
}

const nameOf = ({ orderNo, customerName }: Deal): string => `Booking ${orderNo ?? customerName}`

/** The one that sells the vehicle still: not once that came back. What was paid on it the credit note owes. */
const standingBillOf = (shop: Shop, deal: Deal): Saved<Bill> | null => {
  const bill = saleBillOf(shop, deal)
  return bill && standingBill(shop, { invoiceId: bill.id })
}

/** Whose number was typed: it may be written for somebody else. */
const billTyped = (shop: Shop, { contactId }: Deal, typed: string): Saved<Bill> =>
  billWithNumber(shop, typed, contactId) ?? billNumbered(shop, typed, contactId ?? undefined)

/** How money came; without a day it comes now. */
type Came = Pick<MoneyTaken, 'source' | 'receivedOn'>

/** More money of the customer on a booking: a payment of its own, on its own day. */
function takeBooking(shop: Shop, id: string, amountPaise: number, came: Came): Saved<Payment> {
  const deal = deals(shop).get(id)
  checkYearOpen(shop, shop.madeAt())
  return takeAdvance(
    shop,
    {
      kind: 'vehicle-booking',
      sourceId: id,
      reference: nameOf(deal),
      contactId: customerOf(shop, deal),
      amountPaise,
      ...came,
    },
    FOR_GOODS,
  )
}

/** The same where it is typed beside the booking. */
export function takeMoreBooking(
  shop: Shop,
  id: string,
  amountPaise: number,
  came: Came,
): Saved<Payment> {
  const payment = takeBooking(shop, id, amountPaise, came)
  deals(shop).change(id, { bookingPaise: bookedPaise(shop, deals(shop).get(id)) })
  return payment
}

/** Money that was typed wrongly never came: the latest payment is put right first. */
function correctBooking(shop: Shop, id: string, bookingPaise: number): void {
  let gapPaise = bookingPaise - bookedPaise(shop, deals(shop).get(id))
  for (const { paymentId, amountPaise } of advancesOf(shop, id).toReversed()) {
    if (gapPaise === 0) return
    const rightPaise = Math.max(0, amountPaise + gapPaise)
    if (rightPaise === 0) cancelPayment(shop, paymentId, 'No booking amount')
    else correctPayment(shop, paymentId, { amountPaise: rightPaise })
    gapPaise += amountPaise - rightPaise
  }
}

/** What a changed booking amount means. */
interface BookingChange {
  bookingPaise: number
  mode?: BookingMode | undefined
  /** Of a higher amount: whether more money came, or the first was typed wrongly. */
  why?: BookingWhy | undefined
}

/** Makes the booking amount what it is to be. */
export function setBooking(
  shop: Shop,
  id: string,
  { bookingPaise, mode = 'CASH', why }: BookingChange,
): void {
  const deal = deals(shop).get(id)
  const beforePaise = bookedPaise(shop, deal)
  const isHigher = beforePaise > 0 && bookingPaise > beforePaise
  if (isHigher && !why) {
    refuse(
      422,
      'WHY_MORE',
      'The booking amount is higher than before. Say whether more money came, or it was typed wrongly.',
    )
  }
  if (beforePaise === 0 || (isHigher && why === 'MORE_CAME')) {
    if (bookingPaise > 0) takeBooking(shop, id, bookingPaise - beforePaise, { source: mode })
  } else correctBooking(shop, id, bookingPaise)
  payWithBooking(shop, id)
  deals(shop).change(id, { bookingPaise })
}

/**
 * Sets what waits for a vehicle against its sale bill. Some of it waits on while a financer is to pay the rest: it is
 * the customer's own part once he lends less.
 */
export function payWithBooking(shop: Shop, id: string): void {
  const deal = deals(shop).get(id)
  const bill = standingBillOf(shop, deal)
  if (!bill) return
  for (const source of [id, loanOf(id)]) applyAdvances(shop, source, bill.id)
  payFrom(shop, bill.id, deal.loanPayments ?? [])
}

/** All that was paid for a booking before its bill, and by its financer. */
const paidFor = (shop: Shop, { id, loanPayments = [] }: Saved<Deal>): string[] => [
  ...[id, loanOf(id)].flatMap((source) => advancesOf(shop, source).map((one) => one.paymentId)),
  ...loanPayments,
]

/**
 * The sale bill of a vehicle: what was paid before it counts for it. The bill whose number was written by
 * mistake is somebody else's, and is owed again.
 */
function setBill(shop: Shop, before: Saved<Deal>, bill: Saved<Bill> | null): void {
  const { id } = before
  const former = standingBillOf(shop, before)
  const deal = former ? before : takeLoanAlong(shop, before)
  for (const paymentId of paidFor(shop, deal)) {
    if (former) takeOffBill(shop, paymentId, former.id)
    // The first bill was for the wrong name.
    if (bill) freeOfCredited(shop, paymentId, bill.contactId)
  }
  deals(shop).change(id, {
    invoiceId: bill?.id ?? null,
    invoiceNumber: bill?.invoiceNumber ?? null,
  })
  findLoan(shop, id)
  payWithBooking(shop, id)
  // What is left of the booking amount is free from now on.
  tellBuyers(shop, deal, deals(shop).get(id))
}

export const LOAN_INDEX = `
  CREATE INDEX IF NOT EXISTS deals_with_loan ON records (business_id, json_extract(data, '$.invoiceId'))
    WHERE kind = 'vehicleDeal' AND json_extract(data, '$.loanPaise') > 0;
`

/** What the financer is still to pay: the customer is neither asked for it nor reminded of it. */
tellTerms((shop, open) => {
  const lent = withLoanOn(
    shop,
    open.map(({ id }) => id),
  )
  const ofBills = Map.groupBy(lent, ({ invoiceId }) => invoiceId ?? '')
  return new Map(
    [...ofBills].map(([id, some]) => [
      id,
      { othersPaise: sumOf(some, (deal) => financerOwes(shop, deal)) },
    ]),
  )
})

/** Null while the vehicle has no bill. */
export function setBillNumber(shop: Shop, id: string, typed: string | null): void {
  const deal = deals(shop).get(id)
  setBill(shop, deal, typed ? billTyped(shop, deal, typed) : null)
}

/** What the financer has paid: it pays the bill, or waits for it. */
export function takeLoanMoney(
  shop: Shop,
  id: string,
  amountPaise: number,
  came: Came = { source: 'BANK' },
): void {
  const deal = deals(shop).get(id)
  const bill = standingBillOf(shop, deal)
  const money = {
    amountPaise,
    ...came,
    reference: [deal.financer, nameOf(deal)].filter(Boolean).join(' · ').slice(0, 100),
  }
  if (bill) {
    const contactId = deal.contactId ?? bill.contactId
    const { id: paymentId } = takeMoney(shop, { ...money, contactId })
    deals(shop).change(id, { loanPayments: [...(deal.loanPayments ?? []), paymentId] })
    payFrom(shop, bill.id, [paymentId])
  } else {
    const contactId = customerOf(shop, deal)
    const taken = { ...money, kind: 'vehicle-booking', sourceId: loanOf(id), contactId } as const
    takeAdvance(shop, taken, FOR_GOODS)
  }
}

/**
 * Whose vehicle a bill sells: by the chassis, whoever it is written for; else the one booking of its customer that
 * waits for a vehicle. A helmet leaves the booking as it is.
 */
function dealOn(shop: Shop, bill: Saved<Bill>): Saved<Deal> | undefined {
  if (!bill.lines.some(({ hsnCode }) => VEHICLE_HSN.test(hsnCode ?? ''))) return undefined
  const sold = vehiclesOn(bill)
  const isAllotted = ({ chassisNo }: Deal) => chassisNo && sold.has(bareNumber(chassisNo))
  const buyer = contacts(shop).find(bill.contactId)
  // Nobody is in the shop's list for a booking that no money has come for yet.
  const isBuyers = ({ contactId, customerName: name, customerPhone: phone }: Deal) =>
    contactId === bill.contactId ||
    (!contactId && buyer !== null && isNamed(buyer, { name, phone }))
  // A vehicle that came back is free for others: only its own buyer may have another one on his booking.
  const isFree = (deal: Deal) =>
    (isBuyers(deal) || !saleBillOf(shop, deal)) && !standingBillOf(shop, deal)
  // A dealer has thousands of bookings: the bills of all of them would be looked for at each sale.
  const open = deals(shop)
    .list()
    .filter((deal) => deal.stage !== 'CANCELLED' && (isAllotted(deal) || isBuyers(deal)))
    .filter(isFree)
  const waiting = open.filter((deal) => !deal.chassisNo && isBuyers(deal))
  return open.find(isAllotted) ?? (waiting.length === 1 ? waiting[0] : undefined)
}

// What was paid before the bill is paid: nobody has to write the bill's number on the booking for it.
followBills(({ whole }, bill, deed) => {
  const deal = deed === 'issued' ? dealOn(whole, bill) : undefined
  if (deal) setBill(whole, deal, bill)
  // What is too much on a bill that was lowered is the buyer's, and not his financer's.
  if (deed === 'changed') {
    const booked = deals(whole)
      .list({ where: { invoiceId: bill.id } })
      .flatMap(({ id }) => advancesOf(whole, id).map(({ paymentId }) => paymentId))
    freeTooMuch(whole, bill.id, ({ id }) => booked.includes(id))
  }
  // What was over of a booking amount was free for any bill, and waits for the vehicle's next one from now on.
  if (deed === 'cancelled')
    tellBuyers(whole, ...deals(whole).list({ where: { invoiceId: bill.id } }))
})
