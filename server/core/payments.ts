import { randomUUID } from 'node:crypto'
import { z } from 'zod'
import { CASH_RECEIPT_LIMIT_PAISE } from '#/billing/cashLimits'
import { indiaDay } from '#/billing/indiaDay'
import type { HeldKind } from '#/money/dues/rules/moneySources'
import { day, paise, text } from '../frame/input'
import type { Records, Saved } from '../frame/records'
import { refuse } from '../frame/refusal'
import type { Shop } from '../frame/shop'
import { bills, type Bill, takesMoney } from './bills/bills'
import { checkTakesMoney } from './banking/accounts'
import { tdsFields } from './banking/tds'
import { checkYearOpen, wasClosedWith } from './books/closedYears'
import { valuesOf, WITH_PAYMENTS } from './books/heads'
import { businessOf } from './business'
import { checkTotal } from './checkTotal'
import { noteVersion } from './history'
import { isModuleOn } from './modules'
import { announce } from './messages/queue'
import { contacts } from './parties'
import { checkMayLower } from './receivedMoney'
import { paidBackHere, shiftAt, shiftHere, shifts } from './shiftRecords'
import { tellIfLost, tellOfCash } from './tellOwner'

const CASH_LIMIT_WORDS =
  'Cash of ₹2,00,000 or more on one bill is not allowed (Income-tax section 269ST). Take the rest by UPI, card, cheque or bank transfer.'
const CASH_DAY_WORDS =
  'Cash of ₹2,00,000 or more from one customer in a day is not allowed (Income-tax section 269ST). Take the rest by UPI, card, cheque or bank transfer.'
const CHEQUE_WAITS_WORDS =
  'The bank has not paid this cheque yet. Mark it as cleared in Cash & Bank, then give money back.'

export const allocationInput = z.object({
  invoiceId: z.string(),
  amountPaise: paise.min(1),
})
type AllocationInput = z.output<typeof allocationInput>

export const paymentInput = z.object({
  ...tdsFields.shape,
  source: z.enum(['CASH', 'UPI', 'BANK', 'CHEQUE', 'CARD', 'OTHER']),
  amountPaise: paise.min(1),
  contactId: z.string().nullish(),
  receivedAt: z.iso.datetime({ offset: true }).nullish(),
  reference: text(100).nullish(),
  payerName: text(200).nullish(),
  notes: text(1000).nullish(),
  counterSessionId: z.string().nullish(),
  bankAccountId: z.string().nullish(),
  /** The garage job whose insurer has paid this: all other money on its bill is the customer's. */
  insuredJobId: z.string().nullish(),
  chequeDate: day.nullish(),
  chequeBank: text(100).nullish(),
  /** The bills that cash was taken for: its limit is reckoned by bill. Nothing is applied yet. */
  forInvoices: z.array(allocationInput).nullish(),
})

export interface Allocation extends AllocationInput {
  invoice: { invoiceNumber: string | null }
  /** The day of the bill, when the money came before it. */
  appliedOn?: string
  /** Whose bill it is, when somebody else has paid it. */
  ofContactId?: string
  /** When store credit, or what was held for it, was spent on it. */
  spentAt?: string
}

/** Money that was given back. */
export interface Refund {
  id: string
  amountPaise: number
  reason: string
  reference: string | null
  createdAt: string
  /** The part of it that bills had been paid with, and are owed again. */
  fromBills: Allocation[]
  /** How it went, when that is not how it had come. */
  source?: Payment['source']
  bankAccountId?: string | null
  /** The note that it settles. */
  creditNoteId?: string
  /** Nothing was handed over: it is the customer's store credit now. */
  isKept?: boolean
  /** Nothing was handed over: the shop keeps it, and has earned it. */
  isEarned?: boolean
  /** The shift of the till that gave it. */
  counterSessionId?: string
}

/** The one thing that money is held for: a booking's deposit, a member's scheme. */
export interface HeldFor {
  kind: HeldKind
  /** The booking, the scheme, the wallet. */
  sourceId: string
}

/** A bill that a payment may be for. */
export interface Suggestion {
  id: string
  invoiceId: string
  status: 'PENDING'
  confidenceBps: number
  reasons: string[]
  invoice: { invoiceNumber: string | null; balanceDuePaise: number }
}

export interface Payment {
  /** HELD while some of it is held for one thing. */
  status:
    | 'UNMATCHED'
    | 'SUGGESTED'
    | 'PARTIALLY_ALLOCATED'
    | 'MATCHED'
    | 'HELD'
    | 'REFUNDED'
    | 'CANCELLED'
  source: z.output<typeof paymentInput>['source']
  amountPaise: number
  unappliedAmountPaise: number
  /** A part of it counts on another day than it came on, or for another party, or was given back, or is held. */
  countsElsewhere: boolean
  receivedAt: string
  contactId: string | null
  reference: string | null
  payerName: string | null
  counterSessionId: string | null
  /** Where it was said to have landed; the books know where it counts without that. */
  bankAccountId?: string | null
  /** Of a cheque or a transfer, where the reference names what it was taken for. */
  instrumentNo?: string | null
  insuredJobId?: string | null
  /** What the customer kept back of it for the tax office. */
  tdsPaise?: number | null
  tdsSection?: string | null
  chequeDate?: string | null
  chequeBank?: string | null
  /** The day on which the bank paid the cheque: until then it is in no balance. */
  chequeClearedOn?: string | null
  chequeBounced?: string | null
  allocations: Allocation[]
  /** Of bills as they stood: every change of the payment ends them. */
  suggestions: Suggestion[]
  refunds: Refund[]
  receipts: { id: string; documentSnapshot: object }[]
  cancelReason?: string | null
  /** The credit note whose money is held here as store credit. */
  storeCreditOf?: string
  /** Taken before there was a bill: the customer's again when the bill that it paid is cancelled. */
  isAdvance?: true
  /** Nothing else is paid with it. Asked for through `held/heldMoney.ts` alone. */
  heldFor?: HeldFor
}

const records = (shop: Shop): Records<Payment> => shop.records<Payment>('payment', 'Payment')

/** What money was received, and what became of it. Only the functions here change that. */
type Received =
  | 'amountPaise'
  | 'source'
  | 'receivedAt'
  | 'contactId'
  | 'counterSessionId'
  | 'allocations'
  | 'unappliedAmountPaise'

interface Payments extends Pick<
  Records<Payment>,
  'find' | 'get' | 'list' | 'first' | 'count' | 'add'
> {
  change(
    id: string,
    changes: Partial<Omit<Payment, Received | 'status'>> & {
      status?: Exclude<Payment['status'], 'CANCELLED' | 'REFUNDED'>
    },
  ): Saved<Payment>
}

export const payments = (shop: Shop): Payments => records(shop)

export function takePayment(shop: Shop, sent: z.output<typeof paymentInput>, heldFor?: HeldFor) {
  const { forInvoices, ...fields } = sent
  checkTotal(fields.amountPaise)
  const contactId = fields.contactId ?? null
  if (contactId) contacts(shop).get(contactId)
  // Only a phone that took money without a connection names the time: that money is in the till.
  if (!fields.receivedAt) checkYearOpen(shop, shop.madeAt())
  const receivedAt = fields.receivedAt ?? new Date(shop.madeAt()).toISOString()
  checkTakesMoney(shop, fields.bankAccountId)
  const cash = fields.source === 'CASH'
  if (cash) {
    for (const { invoiceId, amountPaise } of forInvoices ?? []) {
      checkCashOfBill(shop, invoiceId, amountPaise)
    }
  }
  const todayPaise = cash ? cashOfDay(shop, contactId, receivedAt) + fields.amountPaise : 0
  const reached = contactId !== null && todayPaise >= CASH_RECEIPT_LIMIT_PAISE
  if (reached && isJeweller(shop)) refuse(422, 'CASH_LIMIT_DAY', CASH_DAY_WORDS)

  const payment = records(shop).add({
    ...fields,
    contactId,
    receivedAt,
    reference: fields.reference ?? null,
    payerName: fields.payerName ?? null,
    counterSessionId: shiftFor(shop, fields.counterSessionId, receivedAt),
    chequeClearedOn: null,
    chequeBounced: null,
    ...standing({ amountPaise: fields.amountPaise, allocations: [], refunds: [], heldFor }),
    ...(heldFor && { heldFor }),
    allocations: [],
    refunds: [],
    receipts: [],
  })
  announce(shop, 'payment_alert', payment)
  if (cash && (payment.tdsPaise || isInNoDrawer(shop, payment))) tellOfCash(shop, payment)
  if (!reached) return payment
  const cashWarning = {
    code: 'CASH_RECEIPT_LINE',
    todayPaise,
    limitPaise: CASH_RECEIPT_LIMIT_PAISE,
  }
  return { ...payment, cashWarning }
}

/**
 * The shift that a phone names, or that of its till. Cash of one that nobody opened, or that was counted before the
 * cash came, would be in no drawer: whoever took it could keep it.
 */
function shiftFor(shop: Shop, named: string | null | undefined, receivedAt: string): string | null {
  const shift = shifts(shop).find(named ?? '')
  const isOver = shift?.closedAt && Date.parse(shift.closedAt) < Date.parse(receivedAt)
  return shift && !isOver ? shift.id : shiftAt(shop, receivedAt)
}

/** Of a shop that counts its drawers: those that are closed are not counted again. */
function isInNoDrawer(shop: Shop, { counterSessionId }: Payment): boolean {
  const shift = shifts(shop).find(counterSessionId ?? '')
  return shift ? shift.status === 'CLOSED' : shiftHere(shop) !== null
}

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
  return setAgainst(shop, id, wanted)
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
    if (amountPaise > Math.max(bill.balanceDuePaise, stood)) {
      refuse(409, 'MORE_THAN_DUE', `Bill ${bill.invoiceNumber} has less than that still to pay.`, {
        balanceDuePaise: bill.balanceDuePaise,
      })
    }
    if (payment.source === 'CASH') checkCashOfBill(shop, invoiceId, amountPaise)
    bills(shop).change(invoiceId, {
      paidPaise: bill.paidPaise + amountPaise,
      balanceDuePaise: bill.balanceDuePaise - amountPaise,
    })
    allocations.push({
      invoiceId,
      amountPaise,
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
  const applied = records(shop).change(id, { contactId, allocations, ...after })
  // A receipt names the bills that were paid.
  announce(shop, 'receipt', applied)
  return applied
}

/**
 * When and for whom a part of a payment counts, where that is not the payment's own day and party. What a closed
 * year ended with as an advance was one, and pays its bill today.
 */
function countsAt(
  shop: Shop,
  { invoiceDate, contactId }: Pick<Bill, 'invoiceDate' | 'contactId'>,
  payment: Pick<Saved<Payment>, 'receivedAt' | 'contactId' | 'createdAt'>,
): Pick<Allocation, 'appliedOn' | 'ofContactId'> {
  const [received, billed] = [indiaDay(payment.receivedAt), indiaDay(invoiceDate)]
  const usual = billed > received ? billed : received
  const appliedOn = wasClosedWith(shop, usual, payment) ? indiaDay(shop.madeAt()) : usual
  return {
    ...(appliedOn > received && { appliedOn }),
    ...(contactId !== payment.contactId && { ofContactId: contactId }),
  }
}

/**
 * For what only counts as money: an old item that pays a bill, a commission off the khata, a cheque that the
 * bank has not paid. None of it can be taken out of a drawer.
 */
interface Worth {
  isMoney?: boolean
}

interface Why extends Worth {
  /** For the history, and for the owner. */
  reason?: string | null
}

/** Whichever desk it is changed from, its history tells of it, and so does the owner's alert. */
function noted(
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

const isLowered = (payment: Payment, { amountPaise, source, receivedAt }: Correction): boolean =>
  (amountPaise ?? payment.amountPaise) < payment.amountPaise ||
  (source ?? payment.source) !== payment.source ||
  indiaDay(receivedAt ?? payment.receivedAt) !== indiaDay(payment.receivedAt)

/** What was typed wrong. The bills that it paid keep as much of it as there is now. */
export function correctPayment(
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
  if (isMoney && isLowered(payment, changes)) checkMayLower(shop)
  for (const day of [payment.receivedAt, changes.receivedAt]) if (day) checkYearOpen(shop, day)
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
  const receivedAt = changes.receivedAt ?? payment.receivedAt
  const refunds = payment.refunds.map((refund) => ({
    ...refund,
    fromBills: refund.fromBills.map(({ invoiceId, amountPaise: part, invoice }) => ({
      invoiceId,
      amountPaise: part,
      invoice,
      ...countsAt(shop, bills(shop).get(invoiceId), { ...payment, receivedAt }),
    })),
  }))
  records(shop).change(id, {
    ...changes,
    refunds,
    allocations: [],
    ...standing({ ...payment, amountPaise, refunds, allocations: [] }),
  })
  // Money that was all for bills still is when there turns out to be more of it.
  const wasAllUsed = payment.unappliedAmountPaise === 0
  let left = amountPaise - refundedPaise
  const wanted = payment.allocations.flatMap(({ invoiceId, amountPaise: before }) => {
    const most = wasAllUsed ? Math.max(bills(shop).get(invoiceId).balanceDuePaise, before) : before
    const part = Math.min(left, most)
    left -= part
    return part > 0 ? [{ invoiceId, amountPaise: part }] : []
  })
  const after =
    wanted.length > 0 ? setAgainst(shop, id, wanted, payment.allocations) : payments(shop).get(id)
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
  checkYearOpen(shop, payment.receivedAt)
  takeBack(shop, payment.allocations)
  const after = records(shop).change(id, {
    status: 'CANCELLED',
    suggestions: [],
    allocations: [],
    unappliedAmountPaise: 0,
    cancelReason,
  })
  return noted(shop, 'void', payment, after, cancelReason)
}

/** Gives money back: first what no bill has used, then what the latest bills were paid with. */
export function refundPayment(
  shop: Shop,
  id: string,
  refund: Pick<Refund, 'amountPaise' | 'reason' | 'reference' | 'source'>,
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
export function releaseHeld(
  shop: Shop,
  payment: Saved<Payment>,
  refund: Omit<Refund, 'id' | 'createdAt' | 'fromBills'>,
): Saved<Payment> {
  // What the shop keeps, or holds on as store credit, stays in the drawer.
  if (!refund.isEarned && !refund.isKept) checkMayLower(shop)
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
  return records(shop).change(id, { refunds, ...standing({ ...payment, refunds }) })
}

/** Gives back what one bill was paid with, the latest money first: of a bill whose goods came back. */
export function refundOfBill(
  shop: Shop,
  invoiceId: string,
  { amountPaise, ...refund }: Omit<Refund, 'id' | 'createdAt' | 'fromBills'>,
): void {
  checkMayLower(shop)
  checkYearOpen(shop, shop.madeAt())
  let wanted = amountPaise
  const latestFirst = paymentsOf(shop, invoiceId)
    .filter((payment) => !mayBounce(shop, payment))
    .toSorted((a, b) => Date.parse(b.receivedAt) - Date.parse(a.receivedAt))
  for (const payment of latestFirst) {
    const parts = drawn(payment.allocations, wanted, invoiceId)
    const part = sumOf(parts.fromBills)
    if (part > 0) giveBack(shop, payment, { ...refund, amountPaise: part }, parts)
    wanted -= part
  }
  if (wanted > 0) refuse(409, 'CHEQUE_WAITS', CHEQUE_WAITS_WORDS)
}

interface Drawn {
  fromBills: Allocation[]
  allocations: Allocation[]
}

/** Takes money off the bills that it was applied to, the latest first: what is taken, and what stays. */
function drawn(applied: readonly Allocation[], paise: number, invoiceId?: string): Drawn {
  let wanted = paise
  const fromBills: Allocation[] = []
  const allocations: Allocation[] = []
  for (const part of applied.toReversed()) {
    const isMeant = !invoiceId || part.invoiceId === invoiceId
    const back = isMeant ? Math.min(wanted, part.amountPaise) : 0
    wanted -= back
    if (back > 0) fromBills.push({ ...part, amountPaise: back })
    if (back < part.amountPaise) {
      allocations.unshift({ ...part, amountPaise: part.amountPaise - back })
    }
  }
  return { fromBills, allocations }
}

function giveBack(
  shop: Shop,
  payment: Saved<Payment>,
  refund: Omit<Refund, 'id' | 'createdAt' | 'fromBills'>,
  { fromBills, allocations }: Drawn,
): Saved<Payment> {
  checkTakesMoney(shop, refund.bankAccountId)
  takeBack(shop, fromBills)
  const createdAt = new Date(shop.madeAt()).toISOString()
  const isPaidOut = !refund.isKept && !refund.isEarned
  if (isPaidOut) tellIfLost(shop, 'billing.refund', { ...payment, ...refund })
  const given = isPaidOut ? paidBackHere(shop, payment) : {}
  const refunds = [
    ...payment.refunds,
    { id: randomUUID(), ...refund, ...given, createdAt, fromBills },
  ]
  return records(shop).change(payment.id, {
    allocations,
    refunds,
    ...standing({ ...payment, allocations, refunds }),
  })
}

/** Money that a credit note owes, held for the customer's next bills. */
export function holdCredit(
  shop: Shop,
  held: Pick<Payment, 'amountPaise' | 'contactId' | 'reference' | 'storeCreditOf'>,
): Saved<Payment> {
  const nothingUsed = { amountPaise: held.amountPaise, allocations: [], refunds: [] }
  return records(shop).add({
    ...held,
    ...nothingUsed,
    ...standing(nothingUsed),
    source: 'OTHER',
    receipts: [],
    receivedAt: new Date(shop.madeAt()).toISOString(),
    payerName: null,
    counterSessionId: null,
  })
}

/** The bills that were paid with this are owed again. */
function takeBack(shop: Shop, allocations: readonly Allocation[]): void {
  for (const { invoiceId, amountPaise } of allocations) {
    const bill = bills(shop).get(invoiceId)
    bills(shop).change(invoiceId, {
      paidPaise: bill.paidPaise - amountPaise,
      balanceDuePaise: bill.balanceDuePaise + amountPaise,
    })
  }
}

/** Takes a payment off a bill that it was not meant for: its money waits again. */
export function takeOffBill(shop: Shop, id: string, invoiceId: string): void {
  const payment = payments(shop).get(id)
  const { fromBills, allocations } = drawn(payment.allocations, payment.amountPaise, invoiceId)
  if (fromBills.length === 0) return
  checkMayLower(shop)
  checkYearOpen(shop, payment.receivedAt)
  takeBack(shop, fromBills)
  records(shop).change(id, { allocations, ...standing({ ...payment, allocations }) })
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
    records(shop).change(payment.id, {
      allocations,
      refunds,
      ...standing({ ...payment, allocations, refunds }),
    })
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
    records(shop).change(payment.id, {
      contactId,
      allocations,
      refunds,
      ...standing({ ...payment, allocations, refunds }),
    })
  }
}

type Parts = Pick<Payment, 'amountPaise' | 'allocations' | 'refunds' | 'heldFor'>

function standing({ amountPaise, allocations, refunds, heldFor }: Parts) {
  const unappliedAmountPaise = amountPaise - sumOf(allocations) - sumOf(refunds)
  const status =
    unappliedAmountPaise !== 0
      ? heldFor
        ? ('HELD' as const)
        : allocations.length > 0
          ? ('PARTIALLY_ALLOCATED' as const)
          : ('UNMATCHED' as const)
      : allocations.length > 0
        ? ('MATCHED' as const)
        : ('REFUNDED' as const)
  const countsElsewhere =
    Boolean(heldFor) ||
    refunds.length > 0 ||
    allocations.some((part) => part.appliedOn || part.ofContactId)
  return { unappliedAmountPaise, status, countsElsewhere, suggestions: [] }
}

/** What bills were paid with, before any of it was given back. */
export const everApplied = ({
  allocations,
  refunds,
}: Pick<Parts, 'allocations' | 'refunds'>): Allocation[] => [
  ...allocations,
  ...refunds.flatMap((refund) => refund.fromBills),
]

function sumOf(parts: readonly { amountPaise: number }[]): number {
  return parts.reduce((sum, { amountPaise }) => sum + amountPaise, 0)
}

/** Those that were ever applied to a bill. */
export function paymentsOf(shop: Shop, invoiceId: string): Saved<Payment>[] {
  const naming = shop.rows<{ id: string }>(
    `SELECT id FROM records
     WHERE business_id = :business AND kind = 'payment' AND instr(data, :invoiceId) > 0`,
    { invoiceId },
  )
  return naming
    .map(({ id }) => payments(shop).get(id))
    .filter((payment) => everApplied(payment).some((part) => part.invoiceId === invoiceId))
}

/** Jewellers may not take it at all; every other shop is warned, and its bill stands. */
function checkCashOfBill(shop: Shop, invoiceId: string, amountPaise: number): void {
  if (!isJeweller(shop)) return
  const earlier = paymentsOf(shop, invoiceId)
    .filter((payment) => payment.source === 'CASH')
    .flatMap((payment) => payment.allocations)
    .filter((part) => part.invoiceId === invoiceId)
  if (sumOf(earlier) + amountPaise >= CASH_RECEIPT_LIMIT_PAISE) {
    refuse(422, 'CASH_LIMIT', CASH_LIMIT_WORDS)
  }
}

/** Most cash comes from people without a name: all of theirs, read for each sale, would slow the till. */
function cashOfDay(shop: Shop, contactId: string | null, receivedAt: string): number {
  if (!contactId) return 0
  const today = indiaDay(receivedAt)
  const found = shop.row<{ paise: number }>(
    `${WITH_PAYMENTS} SELECT coalesce(sum(amountPaise), 0) AS paise FROM payment WHERE source = 'CASH'`,
    valuesOf({ from: today, to: today, contactId }),
  )
  return found?.paise ?? 0
}

function isJeweller(shop: Shop): boolean {
  return businessOf(shop).industryType === 'jewellery'
}
