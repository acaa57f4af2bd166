import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import { isExchange } from '#/sell/issued/detail/rules/oldItem'
import { paise } from '../../frame/input'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { type Bill, bills, takesMoney } from '../bills/bills'
import { fitsOn } from '../bills/fitsOn'
import { asOneDeed } from '../bills/followers'
import { bookedDay, checkYearOpen, firstOpenDay, isYearClosed } from '../books/closedYears'
import { handedInOn, ownLeftOn } from '../figures/terms'
import { announce } from '../messages/queue'
import { checkMayLower } from './receivedMoney'
import { checkCashOfBill } from './cashLimits'
import {
  type Allocation,
  everApplied,
  hasBrought,
  type HeldFor,
  type Payment,
  payments,
  paymentsOf,
} from './payments'
import { standing, sumOf, takeBack, write } from './table'

export const allocationInput = z.object({
  invoiceId: z.string(),
  amountPaise: paise.min(1),
})
export type AllocationInput = z.output<typeof allocationInput>

export function checkNotHeld({ heldFor }: Payment): void {
  if (heldFor) {
    refuse(
      409,
      'MONEY_HELD',
      'This money is held for one thing, such as a deposit. Use it or give it back where it was taken.',
    )
  }
}

/** Applies money to bills. */
export function allocate(shop: Shop, id: string, wanted: AllocationInput[]): Saved<Payment> {
  checkNotHeld(payments(shop).get(id))
  setAgainst(shop, id, wanted)
  return payments(shop).get(id)
}

/**
 * The same, for what is held for such a bill, too. Neither money nor bill can end up with more than there is;
 * only what a payment had paid before stands again on a bill of which goods came back since.
 */
export function setAgainst(
  shop: Shop,
  id: string,
  wanted: AllocationInput[],
  before: readonly AllocationInput[] = [],
): Saved<Payment> {
  const payment = payments(shop).get(id)
  if (payment.status === 'CANCELLED') {
    return refuse(409, 'PAYMENT_CANCELLED', 'This payment is cancelled.')
  }
  const allocations = [...payment.allocations]
  let { contactId } = payment
  for (const { invoiceId, amountPaise } of wanted) {
    const bill = bills(shop).get(invoiceId)
    // Money that came without a name is of whoever's bill it pays; a voucher goes from hand to hand.
    if (!payment.heldFor) contactId ??= bill.contactId
    if (!takesMoney(bill)) refuse(409, 'BILL_NOT_ISSUED', 'This bill is not issued.')
    const stood = sumOf(before.filter((part) => part.invoiceId === invoiceId))
    if (amountPaise > Math.max(fitsOn(bill), stood)) {
      refuse(409, 'MORE_THAN_DUE', `Bill ${bill.invoiceNumber} has less than that still to pay.`, {
        balanceDuePaise: bill.balanceDuePaise,
      })
    }
    // Old goods that were handed in pay their part: money for it stays on account.
    const othersPaise = isExchange(payment) ? 0 : handedInOn(shop, bill)
    const paise = Math.min(amountPaise, Math.max(fitsOn(bill) - othersPaise, stood))
    if (paise <= 0) continue
    if (payment.source === 'CASH') checkCashOfBill(shop, invoiceId, paise)
    bills(shop).change(invoiceId, {
      paidPaise: bill.paidPaise + paise,
      balanceDuePaise: fitsOn(bill) - paise,
    })
    allocations.push({
      invoiceId,
      amountPaise: paise,
      invoice: { invoiceNumber: bill.invoiceNumber },
      ...countsAt(shop, bill, { ...payment, contactId }),
      ...((payment.storeCreditOf || payment.heldFor) && {
        spentAt: new Date(shop.madeAt()).toISOString(),
      }),
    })
  }
  const after = standing({ ...payment, allocations })
  if (after.unappliedAmountPaise < 0) {
    refuse(409, 'MORE_THAN_PAID', 'That is more than is left of this payment.', {
      unappliedAmountPaise: payment.unappliedAmountPaise,
    })
  }
  const applied = write(shop, payment, { contactId, allocations })
  // A receipt names the bills that were paid. For what the shop had already, nobody is thanked a second time, nor for an
  // advance days after they got its bill.
  const today = indiaDay(shop.madeAt())
  const isLate = wanted.every(
    ({ invoiceId }) => indiaDay(bills(shop).get(invoiceId).invoiceDate) < today,
  )
  const isNew = !payment.storeCreditOf && !payment.heldFor && !(payment.isAdvance && isLate)
  if (allocations.length > 0 && isNew && hasBrought(payment)) announce(shop, 'receipt', applied)
  return applied
}

/**
 * When and for whom a part of a payment counts, where that is not the payment's own day and party. What a closed
 * year ended with as an advance was one, and pays its bill today.
 */
export function countsAt(
  shop: Shop,
  bill: Pick<Bill, 'invoiceDate' | 'bookedOn' | 'contactId'>,
  payment: Pick<Payment, 'receivedAt' | 'bookedOn' | 'contactId'>,
): Pick<Allocation, 'appliedOn' | 'ofContactId'> {
  const received = bookedDay(payment, payment.receivedAt)
  const billed = bookedDay(bill, bill.invoiceDate)
  const usual = billed > received ? billed : received
  const appliedOn = isYearClosed(shop, usual) ? firstOpenDay(shop, indiaDay(shop.madeAt())) : usual
  return {
    ...(appliedOn > received && { appliedOn }),
    ...(bill.contactId !== payment.contactId && { ofContactId: bill.contactId }),
  }
}

export interface Drawn {
  fromBills: Allocation[]
  allocations: Allocation[]
}

/** Takes money off the bills that it was applied to, the latest first: what is taken, and what stays. */
export function drawn(
  applied: readonly Allocation[],
  paise: number,
  isMeant: (part: Allocation) => boolean = () => true,
): Drawn {
  let wanted = paise
  const fromBills: Allocation[] = []
  const allocations: Allocation[] = []
  for (const part of applied.toReversed()) {
    const back = isMeant(part) ? Math.min(wanted, part.amountPaise) : 0
    wanted -= back
    if (back > 0) fromBills.push({ ...part, amountPaise: back })
    if (back < part.amountPaise) {
      allocations.unshift({ ...part, amountPaise: part.amountPaise - back })
    }
  }
  return { fromBills, allocations }
}

export const isOn =
  (invoiceId: string) =>
  (part: Allocation): boolean =>
    part.invoiceId === invoiceId

/** Frees so much of what a bill has of a payment, and gives what that was: what it had in a closed year stays on it. */
function freeOf(shop: Shop, id: string, invoiceId: string, paise: number): number {
  const payment = payments(shop).get(id)
  const received = bookedDay(payment, payment.receivedAt)
  const isFree = (part: Allocation) =>
    isOn(invoiceId)(part) && !isYearClosed(shop, part.appliedOn ?? received)
  const { fromBills, allocations } = drawn(payment.allocations, paise, isFree)
  if (fromBills.length === 0) return 0
  takeBack(shop, fromBills)
  write(shop, payment, { allocations })
  return sumOf(fromBills)
}

/** Takes a payment off a bill that it was not meant for: its money waits again. */
export function takeOffBill(shop: Shop, id: string, invoiceId: string): void {
  const payment = payments(shop).get(id)
  if (!payment.allocations.some(isOn(invoiceId))) return
  checkMayLower(shop)
  checkYearOpen(shop, bookedDay(payment, payment.receivedAt))
  freeOf(shop, id, invoiceId, payment.amountPaise)
}

type IsMeant = (payment: Saved<Payment>) => boolean

/** Frees so much of some money that a bill has, the latest first. */
function freeFrom(shop: Shop, invoiceId: string, isMeant: IsMeant, paise: number): void {
  if (paise <= 0) return
  let left = paise
  // Asked in between, the bill would free the rest a second time.
  asOneDeed(() => {
    for (const payment of paymentsOf(shop, invoiceId).toReversed()) {
      if (isMeant(payment) && left > 0) left -= freeOf(shop, payment.id, invoiceId, left)
    }
  })
}

/**
 * Frees of some money what is too much for a bill, since that comes to less, or old goods pay more of it. What came back is
 * owed by its note.
 */
export function freeTooMuch(shop: Shop, invoiceId: string, isMeant: IsMeant): void {
  const bill = bills(shop).get(invoiceId)
  freeFrom(shop, invoiceId, isMeant, 0 - ownLeftOn(shop, bill) - bill.creditedPaise)
}

export const isAhead = ({ isAdvance }: Payment): boolean => isAdvance === true

/**
 * A bill that comes to less than was paid on it gives up so much of its advances, and no other money. Of one whose goods
 * came back, some may have been owed to the customer before.
 */
export function checkPaid(shop: Shop, before: Saved<Bill>): Saved<Bill> {
  const after = () => bills(shop).get(before.id)
  const overPaise = () => Math.min(0, fitsOn(before)) - fitsOn(after())
  freeFrom(shop, before.id, isAhead, overPaise())
  if (overPaise() > 0) {
    refuse(409, 'LESS_THAN_PAID', 'The bill would come to less than was already paid on it.')
  }
  return after()
}

/**
 * Frees money for a bill of this customer that lies on one of somebody else: that was for the wrong name, and was
 * credited in full. Gives how much it was.
 */
export function freeOfCredited({ whole: shop }: Shop, id: string, contactId: string): number {
  let freedPaise = 0
  for (const { invoiceId } of payments(shop).get(id).allocations) {
    const old = bills(shop).get(invoiceId)
    const isOver = fitsOn(old) < 0 && old.creditedPaise >= old.totalPaise
    if (isOver && old.contactId !== contactId) {
      freedPaise += freeOf(shop, id, invoiceId, -fitsOn(old))
    }
  }
  return freedPaise
}

/** What was taken for the bill itself would be for nothing: it is cancelled first, by whoever may do that. */
export function checkNothingTaken(shop: Shop, invoiceId: string): void {
  const isTaken = ({ allocations, source, heldFor, isAdvance }: Payment) =>
    allocations.some((part) => part.invoiceId === invoiceId) &&
    !(source === 'OTHER' || heldFor || isAdvance)
  if (paymentsOf(shop.whole, invoiceId).some(isTaken)) {
    refuse(
      409,
      'BILL_PAID',
      'Money was taken for this bill. Cancel that payment first, or take the goods back with a credit note.',
    )
  }
}

/** Takes a bill out of every payment that was applied to it. */
export function releaseBill(shop: Shop, invoiceId: string): void {
  for (const payment of paymentsOf(shop, invoiceId)) {
    const others = (parts: Allocation[]) => parts.filter((part) => part.invoiceId !== invoiceId)
    const allocations = others(payment.allocations)
    const refunds = payment.refunds.map((refund) => ({
      ...refund,
      fromBills: others(refund.fromBills),
    }))
    write(shop, payment, { allocations, refunds })
  }
}

const WALLETS: readonly HeldFor['kind'][] = ['service-wallet', 'delivery-wallet']

/** An order's advance belongs to the order, and a deposit to what was hired: those go with the bill. */
const wasTheirs = (payment: Payment, { appliedOn }: Allocation): boolean =>
  payment.heldFor
    ? WALLETS.includes(payment.heldFor.kind)
    : Boolean(payment.storeCreditOf ?? (appliedOn && !payment.isAdvance))

/**
 * Before a bill goes to somebody else: what its first customer had with the shop already, such as store credit or
 * money on account, is theirs again, and pays no other one's goods.
 */
export function returnOwnMoney(shop: Shop, invoiceId: string, from: string): void {
  for (const payment of paymentsOf(shop, invoiceId)) {
    if (payment.contactId !== from) continue
    const isOwn = (part: Allocation) => part.invoiceId === invoiceId && wasTheirs(payment, part)
    const allocations = payment.allocations.filter((part) => !isOwn(part))
    if (allocations.length === payment.allocations.length) continue
    takeBack(shop, payment.allocations.filter(isOwn))
    write(shop, payment, { allocations })
  }
}

/** A bill that was written for the wrong customer takes along the money that was taken for it alone. */
export function moveBill(shop: Shop, invoiceId: string, from: string, to: string): void {
  for (const payment of paymentsOf(shop, invoiceId)) {
    const isOnlyFor = everApplied(payment).every((part) => part.invoiceId === invoiceId)
    const contactId = isOnlyFor && payment.contactId === from ? to : payment.contactId
    const moved = ({ ofContactId, ...part }: Allocation): Allocation => {
      const owner = part.invoiceId === invoiceId ? to : (ofContactId ?? payment.contactId)
      return { ...part, ...(owner && owner !== contactId && { ofContactId: owner }) }
    }
    const allocations = payment.allocations.map(moved)
    const refunds = payment.refunds.map((refund) => ({
      ...refund,
      fromBills: refund.fromBills.map(moved),
    }))
    write(shop, payment, { contactId, allocations, refunds })
  }
}
