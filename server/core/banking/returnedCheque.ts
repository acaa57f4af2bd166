import type { LineReading } from '#/books/banking/rules/lineReading'
import { indiaDay } from '#/billing/indiaDay'
import { addDays, daysBetween } from '#/billing/lawDays'
import { sumOf } from '#/billing/sumOf'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Days } from '../books/voucher'
import { contacts } from '../parties/parties'
import { refundPayment } from '../payments/giveBack'
import { type Payment, payments } from '../payments/payments'
import { takePayment } from '../payments/take'
import { joined } from '../search/wholeWords'
import { numberOn, paiseOn } from './cheques'
import { type Entry, noonOf } from './debt'
import { newRefunds } from './heldForCustomer'
import { CHEQUE, namedOn, RETURNED } from './lineWords'
import { matchEntries, refuseGone } from './reconcile'
import { rowsOf, type StatementRow } from './statementLines'

type Line = Saved<StatementRow>

/** A bank takes its money back within days. */
const RETURN_DAYS = 15

export const daysOfReturn = (to: string): Days => ({ from: addDays(to, -RETURN_DAYS) ?? to, to })

const isOpen = ({ status, chequeBounced, refunds }: Payment): boolean =>
  status !== 'CANCELLED' && !chequeBounced && refunds.length === 0

const isSoonAfter = (before: string, day: string, most: number): boolean => {
  const apart = daysBetween(before, day) ?? -1
  return apart >= 0 && apart <= most
}

interface Returned {
  /**
   * None for a cheque that the shop never wrote down, or has marked as bounced itself; several where it has paid
   * several bills, with a receipt for each.
   */
  paid: Saved<Payment>[]
  /** The line with which the bank had credited it, where nothing was made of that yet. */
  deposit?: Line
}

/** Of cheques that the shop wrote down as such, the one that a line names, or else the only one of its amount. */
function chequeIn(shop: Shop, line: Line): Saved<Payment>[] | undefined {
  const { debitPaise, txnDate } = line
  const receipts = payments(shop)
    .list({ where: { source: 'CHEQUE' } })
    .filter(isOpen)
    .filter(({ chequeClearedOn, receivedAt }) =>
      chequeClearedOn
        ? isSoonAfter(chequeClearedOn, txnDate, RETURN_DAYS)
        : isSoonAfter(indiaDay(receivedAt), txnDate, Infinity),
    )
  const ofOneCheque = Map.groupBy(
    receipts.filter(numberOn),
    (payment) => `${payment.contactId} ${joined(numberOn(payment))}`,
  )
  const found = [
    ...receipts.map((payment) => [payment]),
    ...[...ofOneCheque.values()].filter(({ length }) => length > 1),
  ].filter((paid) => sumOf(paid, paiseOn) === debitPaise)
  const named = namedOn(line)
  const own = found.find(([payment]) => named.has(joined(numberOn(payment!))))
  return own ?? (found.length === 1 ? found[0] : undefined)
}

/** Many a shop knows of a cheque only by the line with which the bank credited it. */
function depositIn(shop: Shop, { accountId, debitPaise, txnDate }: Line): Returned | undefined {
  const deposits = rowsOf(shop, accountId, daysOfReturn(txnDate)).filter(
    ({ creditPaise, narration, isIgnored }) =>
      creditPaise === debitPaise && CHEQUE.test(narration) && !isIgnored,
  )
  for (const deposit of deposits.toReversed()) {
    const { matched } = deposit
    if (matched.length === 0) return { paid: [], deposit }
    const paid = matched.flatMap(({ kind, id }) =>
      kind === 'payment' ? (payments(shop).find(id) ?? []) : [],
    )
    if (paid.length === matched.length && paid.every(isOpen)) return { paid }
  }
  return undefined
}

/** The cheque that comes back with a line. As an expense the shop would bear it, and ask nobody for it. */
function returnedIn(shop: Shop, line: Line): Returned | undefined {
  if (line.debitPaise === 0 || !RETURNED.test(line.narration)) return undefined
  const paid = chequeIn(shop, line)
  return paid ? { paid } : depositIn(shop, line)
}

const idOf = ({ paid, deposit }: Returned): string => paid[0]?.id ?? deposit!.id

export function bouncedIn(shop: Shop, line: Line): LineReading<'bounced'> | null {
  const returned = returnedIn(shop, line)
  if (!returned) return null
  const { paid, deposit } = returned
  const [payment] = paid
  const party = payment?.contactId ? contacts(shop).find(payment.contactId)?.displayName : null
  return {
    kind: 'bounced',
    chequeId: idOf(returned),
    chequeNumber: payment ? numberOn(payment) : deposit!.narration,
    name: party ?? payment?.payerName ?? null,
  }
}

/**
 * Whether a deposit is the first one of a cheque that somebody has marked as bounced: its money was taken out of the
 * books then. One of a later day, or behind the line that returned it, is the second try.
 */
function isMarkedSince(shop: Shop, line: Line, paid: readonly Saved<Payment>[]): boolean {
  const { id, accountId, creditPaise, txnDate: to } = line
  const [payment] = paid
  if (payment?.status !== 'CANCELLED' || indiaDay(payment.updatedAt) < to) return false
  const rows = rowsOf(shop, accountId, { from: indiaDay(payment.receivedAt), to })
  const before = rows.slice(
    0,
    rows.findIndex((row) => row.id === id),
  )
  return !before.some(
    ({ debitPaise, narration }) => debitPaise === creditPaise && RETURNED.test(narration),
  )
}

/** Whose bounced cheque was taken to the bank once more: its line has only its number. */
export function againFrom(shop: Shop, line: Line) {
  const { creditPaise } = line
  if (creditPaise === 0) return null
  const named = namedOn(line)
  const bounced = payments(shop)
    .list({ where: { source: 'CHEQUE' } })
    .filter(({ chequeBounced }) => chequeBounced)
  const [first, ...others] = [...Map.groupBy(bounced, numberOn)]
    .filter(([number]) => number && named.has(joined(number)))
    .map(([, paid]) => paid)
    .filter((paid) => sumOf(paid, paiseOn) === creditPaise)
  if (!first || others.length > 0 || isMarkedSince(shop, line, first)) return null
  const contactId = first[0]?.contactId
  return contactId ? contacts(shop).find(contactId) : null
}

/** What nobody had written down came as well. */
function creditedOn(shop: Shop, deposit: Line): string {
  const { accountId: bankAccountId, creditPaise: amountPaise, reference, txnDate } = deposit
  const came = { source: 'BANK', bankAccountId, amountPaise, reference } as const
  const { id } = takePayment(shop, { ...came, receivedAt: noonOf(txnDate) })
  matchEntries(shop, bankAccountId, deposit.id, [{ kind: 'payment', id }])
  return id
}

/** The money came, and goes again on the day of the line: the bills that it had paid are owed again. */
export function bounceOnLine(shop: Shop, line: Line, chequeId: string): Entry[] {
  const returned = returnedIn(shop, line)
  if (!returned || idOf(returned) !== chequeId) return refuseGone()
  const { paid, deposit } = returned
  const ids = deposit ? [creditedOn(shop, deposit)] : paid.map(({ id }) => id)
  return ids.flatMap((id) => takenBack(shop, line, id))
}

function takenBack(shop: Shop, line: Line, id: string): Entry[] {
  const { accountId: bankAccountId, reference, txnDate, narration } = line
  const payment = payments(shop).get(id)
  const isCheque = payment.source === 'CHEQUE'
  // Its own line may be matched after this one.
  if (isCheque && !payment.chequeClearedOn) {
    payments(shop).change(id, { chequeClearedOn: txnDate })
  }
  const refund = {
    source: 'BANK',
    bankAccountId,
    amountPaise: paiseOn(payment),
    reference,
  } as const
  const why = { reason: `Cheque bounced: ${narration}`, createdAt: noonOf(txnDate) }
  const entries = newRefunds(
    () => [payments(shop).get(id)],
    () => void refundPayment(shop, id, { ...refund, ...why }, { isMoney: false }),
  )
  if (isCheque) payments(shop).change(id, { chequeBounced: narration })
  return entries
}
