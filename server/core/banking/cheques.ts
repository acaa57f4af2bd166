import type { ChequeRecord, ChequeStatus } from '#/books/banking/client'
import { indiaDay } from '#/billing/indiaDay'
import { daysBetween } from '#/billing/lawDays'
import { sumOf } from '#/billing/sumOf'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { bills } from '../bills/bills'
import { bookedDay, isYearClosed } from '../books/closedYears'
import { expenses } from '../expenses/entries'
import { leftOnBills } from '../figures/leftOnBills'
import { billsAsked } from '../figures/owedInAll'
import { calledSo, isCalled } from '../parties/calledSo'
import { contacts } from '../parties/parties'
import { cancelPayment } from '../payments/correct'
import { refundPayment } from '../payments/giveBack'
import { type Payment, payments } from '../payments/payments'
import { takePayment } from '../payments/take'
import { keptByBuyer } from '../realty/keptByBuyer'
import { accountsIn } from '../purchases/owedBack'
import { moneyOf, paidName } from '../purchases/payments'
import { joined } from '../search/wholeWords'
import { moneyAccounts } from './accounts'
import { CHEQUE, namedOn } from './lineWords'
import { placeAt } from './places'
import type { StatementRow } from './statementLines'
import {
  bounceGiven,
  type GivenCheque,
  givenCheque,
  givenCheques,
  givenRow,
  setGivenCleared,
  statusOfGiven,
} from './givenCheques'

/** A cheque that somebody wrote into the register. Those that came with a payment are read from it. */
interface Cheque {
  direction: ChequeRecord['direction']
  chequeNumber: string
  chequeDate: string
  amountPaise: number
  partyName: string | null
  bankAccountId: string | null
  status: ChequeStatus
  bounceReason: string | null
  /** The payment that it became, which tells of it from then on. */
  paymentId: string | null
  /** When the bank had paid one that the shop gave; older ones have no day of their own. */
  clearedOn?: string
}

export const cheques = (shop: Shop): Records<Cheque> => shop.records<Cheque>('cheque', 'Cheque')

type Row = ChequeRecord & { createdAt: string }

const statusOf = ({ chequeBounced, chequeClearedOn, status }: Payment): ChequeStatus => {
  if (chequeBounced) return 'BOUNCED'
  if (status === 'CANCELLED') return 'CANCELLED'
  return chequeClearedOn ? 'CLEARED' : 'PENDING'
}

/** What the customer kept back for the tax office is not on the cheque. */
export const paiseOn = ({ amountPaise, tdsPaise }: Payment): number => amountPaise - (tdsPaise ?? 0)

export const numberOn = ({ instrumentNo, reference }: Payment): string | null =>
  instrumentNo || reference

function ofPayment(shop: Shop, payment: Saved<Payment>): Row {
  const { id, createdAt, contactId, payerName, bankAccountId, receivedAt } = payment
  const party = contactId ? contacts(shop).find(contactId)?.displayName : null
  const account = bankAccountId ? moneyAccounts(shop).find(bankAccountId)?.name : null
  return {
    id,
    createdAt,
    direction: 'INBOUND',
    paymentId: id,
    status: statusOf(payment),
    chequeNumber: numberOn(payment) ?? '—',
    chequeDate: payment.chequeDate ?? indiaDay(receivedAt),
    amountPaise: paiseOn(payment),
    partyName: party ?? payerName,
    bankAccountName: account ?? null,
    bounceReason: payment.chequeBounced ?? null,
  }
}

function ofRegister(shop: Shop, { bankAccountId, ...cheque }: Saved<Cheque>): Row {
  const account = bankAccountId ? moneyAccounts(shop).find(bankAccountId)?.name : null
  return { ...cheque, bankAccountName: account ?? null }
}

/** All cheques are in the register; of whom they came is not for a member who sees only their own. */
export const asSeen = <Seen extends Pick<ChequeRecord, 'direction' | 'partyName'>>(
  { isLimited }: Shop,
  cheque: Seen,
): Seen => (isLimited && cheque.direction === 'INBOUND' ? { ...cheque, partyName: null } : cheque)

/** What waits of those that were only written down, by the account that they were deposited into. */
export function waitingByHand(shop: Shop): Map<string | null, number> {
  const placeOf = placeAt(shop)
  const waiting = new Map<string | null, number>()
  const where = { direction: 'INBOUND', status: 'PENDING', paymentId: null } as const
  for (const { bankAccountId, chequeDate, amountPaise } of cheques(shop).list({ where })) {
    const place = placeOf({ bankAccountId, mode: 'CHEQUE' }, chequeDate)
    waiting.set(place, (waiting.get(place) ?? 0) + amountPaise)
  }
  return waiting
}

/** Where payments don't say which press they are of: nobody fills in two cheques within a second. */
function byMoment(given: readonly GivenCheque[]): GivenCheque[][] {
  const whole: GivenCheque[][] = []
  for (const payment of given) {
    const parts = whole.at(-1)
    const before = parts?.at(-1)
    const isPart = before && Date.parse(payment.createdAt) - Date.parse(before.createdAt) < 1000
    if (isPart) parts?.push(payment)
    else whole.push([payment])
  }
  return whole
}

/**
 * One cheque may pay several bills of a supplier, with a payment for each. Without a number each is its own, and many are
 * called "PDC": of those, one is what was paid at one press.
 */
function wholeCheques(shop: Shop, given: readonly GivenCheque[]): GivenCheque[][] {
  const accountOf = accountsIn(shop)
  const isNumbered = ({ reference }: GivenCheque): boolean => /\d/.test(reference ?? '')
  const keyOf = (payment: GivenCheque): string => {
    const { id, reference, contactId, bankAccountId, paidAt, pressId } = payment
    if (!reference) return id
    const whose = contactId ?? accountOf({ contactId, vendorName: paidName(shop, payment) })
    const status = statusOfGiven(payment)
    const press = isNumbered(payment) ? null : pressId
    return JSON.stringify([reference, press, whose, bankAccountId, indiaDay(paidAt), status])
  }
  return [...Map.groupBy(given, keyOf).values()].flatMap((parts) =>
    parts.some((one) => one.pressId || isNumbered(one)) ? [parts] : byMoment(parts),
  )
}

/** All that the cheque of a payment has paid. */
const paidWith = (shop: Shop, { id }: GivenCheque): GivenCheque[] =>
  wholeCheques(shop, givenCheques(shop)).find((parts) => parts.some((one) => one.id === id)) ?? []

function ofGiven(shop: Shop, parts: readonly GivenCheque[]): Row {
  return { ...givenRow(shop, parts[0]!), amountPaise: Math.abs(sumOf(parts, moneyOf)) }
}

const isSame = (cheque: Cheque, parts: readonly GivenCheque[]): boolean =>
  cheque.direction === 'OUTBOUND' &&
  parts[0]?.reference === cheque.chequeNumber &&
  sumOf(parts, moneyOf) === cheque.amountPaise

/** One that was written down and paid with is one cheque: cleared by its note, the bank has paid it. */
export function givenAsCleared(shop: Shop): GivenCheque[] {
  const cleared = cheques(shop).list({ where: { direction: 'OUTBOUND', status: 'CLEARED' } })
  return wholeCheques(shop, givenCheques(shop)).flatMap((parts) => {
    const at = parts[0]?.voidedAt ? -1 : cleared.findIndex((one) => isSame(one, parts))
    // Another cheque of that name and sum still waits.
    const [same] = at === -1 ? [] : cleared.splice(at, 1)
    if (!same || parts[0]?.chequeClearedOn) return parts
    const chequeClearedOn = same.clearedOn ?? indiaDay(same.updatedAt)
    return parts.map((payment) => ({ ...payment, chequeClearedOn }))
  })
}

/** A rent of the next month is paid with another cheque. */
const SAME_EXPENSE_DAYS = 15

/**
 * The expenses that cheques have paid which were only written down, by the cheque: whoever paid a supplier as well would
 * book them twice. Each expense is one cheque's, that of the nearest day.
 */
function spentBy(shop: Shop, written: readonly Saved<Cheque>[]): ReadonlyMap<string, string> {
  const cleared = written.filter(
    ({ direction, status }) => direction === 'OUTBOUND' && status === 'CLEARED',
  )
  const spent = new Map<string, string>()
  if (cleared.length === 0) return spent
  const byCheque = expenses(shop).list({ where: { mode: 'CHEQUE', voidedAt: null } })
  const pairs = cleared.flatMap(({ id: chequeId, chequeDate, amountPaise, partyName }) =>
    byCheque
      .filter(({ totalPaise, tdsPaise }) => totalPaise - tdsPaise === amountPaise)
      .filter((one) => !one.partyName || !partyName || isCalled(one.partyName, partyName))
      .map(({ id, day }) => ({
        chequeId,
        id,
        apart: Math.abs(daysBetween(chequeDate, day) ?? Infinity),
      })),
  )
  const taken = new Set<string>()
  for (const { chequeId, id, apart } of pairs.toSorted((a, b) => a.apart - b.apart)) {
    if (apart > SAME_EXPENSE_DAYS || spent.has(chequeId) || taken.has(id)) continue
    spent.set(chequeId, id)
    taken.add(id)
  }
  return spent
}

/** Every cheque, the newest first. */
export function chequeRegister(shop: Shop, wanted?: string, limit = 100) {
  const given = wholeCheques(shop, givenAsCleared(shop))
  const written = cheques(shop)
    .list({ where: { paymentId: null } })
    // Written down first and paid with afterwards, it is one cheque.
    .filter((cheque) => !given.some((parts) => isSame(cheque, parts)))
  const spent = spentBy(shop, written)
  const all = [
    ...given.map((parts) => ofGiven(shop, parts)),
    ...payments(shop)
      .list({ where: { source: 'CHEQUE' } })
      .map((payment) => ofPayment(shop, payment)),
    ...written.map((cheque) => ({
      ...ofRegister(shop, cheque),
      paymentId: spent.get(cheque.id) ?? null,
    })),
  ].toSorted((a, b) => (a.createdAt === b.createdAt ? 0 : a.createdAt > b.createdAt ? -1 : 1))
  const summary: Partial<Record<ChequeStatus, { count: number; amountPaise: number }>> = {}
  for (const { status, amountPaise } of all) {
    const sum = (summary[status] ??= { count: 0, amountPaise: 0 })
    sum.count++
    sum.amountPaise += amountPaise
  }
  const found = wanted ? all.filter(({ status }) => status === wanted) : all
  return { cheques: found.slice(0, limit), summary, meta: { total: found.length } }
}

export function writeCheque(
  shop: Shop,
  cheque: Omit<Cheque, 'status' | 'bounceReason' | 'paymentId'>,
): Saved<Cheque> {
  const { chequeNumber, amountPaise, direction } = cheque
  const isKnown = chequeRegister(shop, 'PENDING', Infinity).cheques.some(
    (one) =>
      one.direction === direction &&
      one.chequeNumber === chequeNumber &&
      one.amountPaise === amountPaise,
  )
  // It would count twice when it clears.
  if (isKnown) {
    refuse(409, 'CHEQUE_KNOWN', `Cheque ${chequeNumber} is in the register already.`)
  }
  return cheques(shop).add({ ...cheque, status: 'PENDING', bounceReason: null, paymentId: null })
}

/**
 * A receipt for a cheque that waited in the register is that cheque, and no second one. Where one cheque pays several
 * bills, it is the last of their receipts that makes it up.
 */
export function joinCheque(shop: Shop, payment: Saved<Payment>): void {
  const chequeNumber = numberOn(payment)
  if (payment.source !== 'CHEQUE' || !chequeNumber) return
  const waiting = cheques(shop).list({
    where: { direction: 'INBOUND', status: 'PENDING', paymentId: null, chequeNumber },
  })
  if (waiting.length === 0) return
  const { id, contactId } = payment
  const paid = payments(shop)
    .list({ where: { source: 'CHEQUE', contactId } })
    .filter((one) => numberOn(one) === chequeNumber && statusOf(one) === 'PENDING')
  const sums = [paiseOn(payment), sumOf(paid, paiseOn)]
  const same = waiting.find(({ amountPaise }) => sums.includes(amountPaise))
  if (same) cheques(shop).change(same.id, { paymentId: id })
}

const checkWaits = (status: ChequeStatus): void => {
  if (status !== 'PENDING') {
    refuse(409, 'CHEQUE_DONE', 'This cheque is not waiting any more. Look at the register again.')
  }
}

/** By its own id or that of its payment. */
function paymentOf(shop: Shop, id: string): Saved<Payment> | null {
  const written = cheques(shop).find(id)
  if (written && !written.paymentId) return null
  const payment = payments(shop).find(written?.paymentId ?? id)
  return payment?.source === 'CHEQUE' ? payment : null
}

/** The only customer of a name: of two, nobody knows whose money it is. */
function customerCalled(shop: Shop, name: string | null): string | null {
  const customers = contacts(shop)
    .list({ where: { isActive: true } })
    .filter(({ type }) => type !== 'VENDOR')
  const [customer, ...namesakes] = name ? calledSo(customers, name) : []
  return (namesakes.length === 0 && customer?.id) || null
}

/**
 * The cheque that was only written down, and whose money came with a line of the bank: cleared by hand after that, its
 * customer would have paid it twice.
 */
export function chequeOnLine(
  shop: Shop,
  line: Saved<StatementRow>,
  payerName: string | null | undefined,
): Saved<Cheque> | undefined {
  const where = { direction: 'INBOUND', status: 'PENDING', paymentId: null } as const
  const waiting = cheques(shop)
    .list({ where: { ...where, amountPaise: line.creditPaise } })
    .filter(({ chequeDate }) => chequeDate <= line.txnDate)
  const named = namedOn(line)
  const isTheirs = ({ partyName }: Cheque) =>
    CHEQUE.test(line.narration) && isCalled(partyName ?? '', payerName ?? '')
  return (
    waiting.find(({ chequeNumber }) => named.has(joined(chequeNumber))) ?? waiting.find(isTheirs)
  )
}

/** Whoever recorded the money of a cheque may have typed "chq 301" for its number, or none. */
function receiptFor(
  shop: Shop,
  contactId: string,
  { amountPaise, chequeNumber }: Cheque,
): Saved<Payment> | undefined {
  const number = joined(chequeNumber)
  return payments(shop)
    .list({ where: { source: 'CHEQUE', contactId } })
    .filter((one) => paiseOn(one) === amountPaise && statusOf(one) === 'PENDING')
    .find((one) => {
      const typed = joined(numberOn(one))
      return typed.endsWith(number) || number.endsWith(typed)
    })
}

/** It has become this payment, which tells of it from then on. */
export function clearedWith(
  shop: Shop,
  id: string,
  paymentId: string,
  chequeClearedOn: string,
): Saved<Payment> {
  cheques(shop).change(id, { status: 'CLEARED', paymentId })
  return payments(shop).change(paymentId, { chequeClearedOn })
}

/** The bank has paid it: from now on it is money. */
export function clearCheque(
  shop: Shop,
  id: string,
  chequeClearedOn = indiaDay(shop.madeAt()),
): Row {
  const given = givenCheque(shop, id)
  if (given) {
    checkWaits(statusOfGiven(given))
    const parts = paidWith(shop, given)
    return ofGiven(
      shop,
      parts.map((one) => setGivenCleared(shop, one.id, chequeClearedOn)),
    )
  }
  const payment = paymentOf(shop, id)
  if (payment) {
    checkWaits(statusOf(payment))
    return ofPayment(shop, payments(shop).change(payment.id, { chequeClearedOn }))
  }
  const cheque = cheques(shop).get(id)
  checkWaits(cheque.status)
  if (cheque.direction === 'OUTBOUND') {
    return ofRegister(
      shop,
      cheques(shop).change(id, { status: 'CLEARED', clearedOn: chequeClearedOn }),
    )
  }
  const contactId = customerCalled(shop, cheque.partyName)
  const receipt = contactId ? receiptFor(shop, contactId, cheque) : undefined
  if (receipt) {
    payments(shop).change(receipt.id, { reference: cheque.chequeNumber })
    return ofPayment(shop, clearedWith(shop, id, receipt.id, chequeClearedOn))
  }
  const kept = contactId ? keptByBuyer(shop, contactId, cheque.amountPaise) : undefined
  // Nobody has written a receipt for it: its money waits for the bills that it is for.
  const { id: paymentId } = takePayment(shop, {
    ...kept,
    source: 'CHEQUE',
    amountPaise: cheque.amountPaise + (kept?.tdsPaise ?? 0),
    payerName: cheque.partyName,
    contactId,
    reference: cheque.chequeNumber,
    chequeDate: cheque.chequeDate,
    bankAccountId: cheque.bankAccountId,
  })
  return ofPayment(shop, clearedWith(shop, id, paymentId, chequeClearedOn))
}

/** A cheque for July may have come in March: that year stays as it was closed, and the money goes today. */
function reverseToday(shop: Shop, payment: Saved<Payment>, reason: string): void {
  const { id } = payment
  payments(shop).change(id, { chequeClearedOn: indiaDay(shop.madeAt()) })
  const amount = { amountPaise: paiseOn(payment), reference: null }
  const refund = { ...amount, reason: `Cheque bounced: ${reason}` }
  refundPayment(shop, id, refund, { isMoney: false })
}

/** The bank has not paid it: the receipt is taken back, and its bills are owed again. */
export function bounceCheque(shop: Shop, id: string, reason: string) {
  const given = givenCheque(shop, id)
  if (given) {
    checkWaits(statusOfGiven(given))
    const parts = paidWith(shop, given).map((one) => bounceGiven(shop, one.id, reason))
    return { ...ofGiven(shop, parts), reversedPaise: 0, reopenedInvoiceIds: [] }
  }
  const payment = paymentOf(shop, id)
  if (!payment) {
    checkWaits(cheques(shop).get(id).status)
    const cheque = cheques(shop).change(id, { status: 'BOUNCED', bounceReason: reason })
    return { ...ofRegister(shop, cheque), reversedPaise: 0, reopenedInvoiceIds: [] }
  }
  checkWaits(statusOf(payment))
  const { contactId, allocations } = payment
  const asked = () => (contactId ? billsAsked(shop, contactId) : [])
  const before = new Map(asked().map((bill) => [bill.id, bill.balanceDuePaise]))
  if (isYearClosed(shop, bookedDay(payment, payment.receivedAt)))
    reverseToday(shop, payment, reason)
  else cancelPayment(shop, payment.id, `Cheque bounced: ${reason}`, { isMoney: false })
  const after = payments(shop).change(payment.id, { chequeBounced: reason })
  // On account it had paid bills that it doesn't name.
  const more = asked().filter((bill) => bill.balanceDuePaise > (before.get(bill.id) ?? 0))
  const paid = allocations.map(({ invoiceId }) => bills(shop).get(invoiceId))
  const leftOn = leftOnBills(shop, paid)
  const reopened = [...more, ...paid.filter((bill) => leftOn(bill) > 0)]
  const reopenedInvoiceIds = [...new Set(reopened.map((bill) => bill.id))]
  return { ...ofPayment(shop, after), reversedPaise: payment.amountPaise, reopenedInvoiceIds }
}
