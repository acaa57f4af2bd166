import { sumOf } from '#/billing/sumOf'
import type { DealSummary, MoneyBack, VehicleDeal as SentDeal } from '#/desks/vehicles/deals/client'
import type { DealStage } from '#/desks/vehicles/deals/rules/deal'
import type { Records, Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { billWithNumber } from '../bills/billNumbered'
import { type Bill, bills } from '../bills/bills'
import { advancesOf, paidDebtsOf, paidInAdvance } from '../orders/advances'
import { putOn } from '../payments/othersMoney'
import { type Payment, payments } from '../payments/payments'
import { tellPaidBefore } from '../purchases/paidBefore'

/** What is worked out anew for each answer. */
type Told =
  | 'id'
  | 'updatedAt'
  | 'advances'
  | 'financerOwesPaise'
  | 'refundDuePaise'
  | 'bookingBack'
  | 'loanBack'

export interface Deal extends Omit<SentDeal, Told> {
  /** In the shop's list of customers, once money was taken. */
  contactId: string | null
  /** The sale bill: `invoiceNumber` is its number, which older bookings have alone. */
  invoiceId?: string | null
  /** What the financer has paid since there was a bill. */
  loanPayments?: string[]
  /** Payments on that bill which are his, too: nobody typed them on the booking. */
  loanOnBill?: string[]
  /** Who asked before they booked. */
  enquiryId?: string | undefined
}

export const deals = (shop: Shop): Records<Deal> => shop.records<Deal>('vehicleDeal', 'Booking')

/** Also after its vehicle came back. */
export function saleBillOf(
  shop: Shop,
  { invoiceId, invoiceNumber, contactId }: Deal,
): Saved<Bill> | null {
  if (!invoiceId) return invoiceNumber ? billWithNumber(shop, invoiceNumber, contactId) : null
  const bill = bills(shop).find(invoiceId)
  return bill?.status === 'ISSUED' ? bill : null
}

/** Phones learn what a financer pays of the sale bill, which may be written for somebody else than who has booked. */
export function tellBuyers(shop: Shop, ...some: Deal[]): void {
  const buyers = some.flatMap((deal) => [deal.contactId, saleBillOf(shop, deal)?.contactId])
  for (const id of new Set(buyers)) tellPaidBefore(shop, id ?? null)
}

/** Null again once that bill is cancelled: the vehicle waits for a new one. */
export function saleBillNumberOf(shop: Shop, deal: Deal): string | null {
  const { invoiceId, invoiceNumber } = deal
  const bill = saleBillOf(shop, deal)
  if (bill) return bill.invoiceNumber
  // Bookings from before there were links may have the number of a bill that was never written here.
  const isOurs = invoiceId || (invoiceNumber && bills(shop).first({ invoiceNumber }))
  return isOurs ? null : invoiceNumber
}

const isOpen = ({ stage }: Pick<Deal, 'stage'>): boolean => stage !== 'CANCELLED'

/** Until the customer has the papers of the registration. */
export const isToRegister = ({ stage, rtoStep }: Pick<Deal, 'stage' | 'rtoStep'>): boolean =>
  isOpen({ stage }) && rtoStep !== 'HANDED_OVER'

/**
 * By the money that is there: a payment that was cancelled, put right or given back elsewhere is known here, too.
 * Of a booking that is off it is what it was: all of that goes back.
 */
export function bookedPaise(shop: Shop, { id, stage }: Pick<Saved<Deal>, 'id' | 'stage'>): number {
  const taken = advancesOf(shop, id)
  return isOpen({ stage }) ? paidInAdvance(taken) : sumOf(taken, ({ amountPaise }) => amountPaise)
}

/** The financer's money is no booking amount: a customer who cancels does not get it. */
export const loanOf = (id: string): string => `${id} loan`

/** What the financer has paid, before there was a bill and after it. */
function loanMoneyOf(shop: Shop, { id, loanPayments = [] }: Saved<Deal>): Saved<Payment>[] {
  const early = advancesOf(shop, loanOf(id)).map(({ paymentId }) => paymentId)
  return [...early, ...loanPayments]
    .map((paymentId) => payments(shop.whole).get(paymentId))
    .filter(({ status }) => status !== 'CANCELLED')
}

/** What went back to him before a bill was paid with it is still to come. */
export function disbursedPaise(shop: Shop, deal: Saved<Deal>): number {
  if (deal.loanPaise === 0) return 0
  return sumOf(loanMoneyOf(shop, deal), ({ amountPaise, refunds }) => {
    const ofBills = refunds.flatMap(({ fromBills }) => fromBills)
    const paise = (one: { amountPaise: number }) => one.amountPaise
    return amountPaise - sumOf(refunds, paise) + sumOf(ofBills, paise)
  })
}

const lentOnBill = (shop: Shop, { invoiceId, loanOnBill = [] }: Deal): number =>
  sumOf(loanOnBill, (id) => putOn(payments(shop.whole).get(id), invoiceId ?? ''))

export const financerOwes = (shop: Shop, deal: Saved<Deal>): number =>
  isOpen(deal)
    ? Math.max(0, deal.loanPaise - disbursedPaise(shop, deal) - lentOnBill(shop, deal))
    : 0

export const loanBackOf = (shop: Shop, deal: Saved<Deal>): MoneyBack[] =>
  loanMoneyOf(shop, deal).flatMap(({ id: paymentId, source, unappliedAmountPaise: amountPaise }) =>
    amountPaise > 0 ? { paymentId, source, amountPaise } : [],
  )

export function sentDeal(shop: Shop, deal: Saved<Deal>): SentDeal {
  // What is left of the booking amount goes back to whoever cancelled, each payment the way that it came.
  const bookingBack = isOpen(deal)
    ? []
    : advancesOf(shop, deal.id).flatMap(
        ({ paymentId, source, unappliedAmountPaise: amountPaise }) =>
          amountPaise > 0 ? { paymentId, source, amountPaise } : [],
      )
  const heldPaise = sumOf(bookingBack, ({ amountPaise }) => amountPaise)
  return {
    ...deal,
    invoiceNumber: saleBillNumberOf(shop, deal),
    bookingPaise: bookedPaise(shop, deal),
    advances: [deal.id, loanOf(deal.id)].flatMap((source) => advancesOf(shop, source)),
    financerOwesPaise: financerOwes(shop, deal),
    // What has paid the customer's debts to the last rupee is not owed to them.
    refundDuePaise: heldPaise > 0 && heldPaise > paidDebtsOf(shop, deal.id) ? heldPaise : 0,
    bookingBack,
    loanBack: isOpen(deal) ? [] : loanBackOf(shop, deal),
  }
}

export function summaryOf(all: readonly SentDeal[]): DealSummary {
  const open = all.filter(isOpen)
  const count = (stage: DealStage): number => open.filter((deal) => deal.stage === stage).length
  const owing = open.filter(({ financerOwesPaise }) => financerOwesPaise > 0)
  const owed = ({ financerOwesPaise }: SentDeal): number => financerOwesPaise
  return {
    stages: {
      BOOKED: count('BOOKED'),
      ALLOTTED: count('ALLOTTED'),
      PDI: count('PDI'),
      DELIVERED: count('DELIVERED'),
    },
    rtoPending: all.filter(isToRegister).length,
    financerOwesPaise: sumOf(owing, owed),
    financers: [...Map.groupBy(owing, ({ financer }) => financer ?? '')]
      .map(([financer, same]) => ({ financer, owedPaise: sumOf(same, owed) }))
      .toSorted((a, b) => b.owedPaise - a.owedPaise),
  }
}
