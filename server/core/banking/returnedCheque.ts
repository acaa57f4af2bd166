import type { LineDraft } from '#/books/banking/client'
import { indiaDay } from '#/billing/indiaDay'
import { daysBetween } from '#/billing/lawDays'
import { refuse } from '../../frame/refusal'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { contacts } from '../parties/parties'
import { refundPayment } from '../payments/giveBack'
import { type Payment, payments } from '../payments/payments'
import { takePayment } from '../payments/take'
import { joined, namedIn } from '../search/wholeWords'
import { numberOn, paiseOn } from './cheques'
import { type Entry, noonOf } from './debt'
import { newRefunds } from './heldForCustomer'
import { matchEntries } from './reconcile'
import { rowsOf, type StatementRow } from './statementLines'

type Line = Saved<StatementRow>

/** How banks say that a cheque which they had credited was not paid after all. */
const RETURNED = /\b(re?tn?|return(ed)?|reject(ed)?|bounced?|dishonou?red|unpaid|insuff\w*)\b/i
const DEPOSITED = /\b(chq|cheque|clg|clearing|micr)\b/i
/** A bank takes its money back within days. */
const RETURN_DAYS = 15

const isOpen = ({ status, chequeBounced, refunds }: Payment): boolean =>
  status !== 'CANCELLED' && !chequeBounced && refunds.length === 0

const isSoonAfter = (before: string, day: string, most: number): boolean => {
  const apart = daysBetween(before, day) ?? -1
  return apart >= 0 && apart <= most
}

interface Returned {
  /** None for a cheque that the shop never wrote down, or has marked as bounced itself. */
  payment: Saved<Payment> | undefined
  /** The line with which the bank had credited it, where nothing was made of that yet. */
  deposit?: Line
}

/** Of cheques that the shop wrote down as such, the one that a line names, or else the only one of its amount. */
function chequeIn(shop: Shop, { narration, reference, debitPaise, txnDate }: Line) {
  const found = payments(shop)
    .list({ where: { source: 'CHEQUE' } })
    .filter((payment) => isOpen(payment) && paiseOn(payment) === debitPaise)
    .filter(({ chequeClearedOn, receivedAt }) =>
      chequeClearedOn
        ? isSoonAfter(chequeClearedOn, txnDate, RETURN_DAYS)
        : isSoonAfter(indiaDay(receivedAt), txnDate, Infinity),
    )
  const named = namedIn(narration, reference)
  const own = found.find((payment) => named.has(joined(numberOn(payment))))
  return own ?? (found.length === 1 ? found[0] : undefined)
}

/** Many a shop knows of a cheque only by the line with which the bank credited it. */
function depositIn(shop: Shop, { accountId, debitPaise, txnDate }: Line): Returned | undefined {
  const deposits = rowsOf(shop, accountId)
    .filter(({ creditPaise, narration }) => creditPaise === debitPaise && DEPOSITED.test(narration))
    .filter((row) => !row.isIgnored && isSoonAfter(row.txnDate, txnDate, RETURN_DAYS))
  for (const deposit of deposits.toReversed()) {
    const [entry, ...others] = deposit.matched
    if (!entry) return { payment: undefined, deposit }
    const payment = entry.kind === 'payment' && payments(shop).find(entry.id)
    if (payment && isOpen(payment) && others.length === 0) return { payment }
  }
  return undefined
}

/** The cheque that comes back with a line. As an expense the shop would bear it, and ask nobody for it. */
function returnedIn(shop: Shop, line: Line): Returned | undefined {
  if (line.debitPaise === 0 || !RETURNED.test(line.narration)) return undefined
  const payment = chequeIn(shop, line)
  return payment ? { payment } : depositIn(shop, line)
}

const idOf = ({ payment, deposit }: Returned): string => payment?.id ?? deposit!.id

export function bouncedIn(shop: Shop, line: Line): LineDraft['bounced'] {
  const returned = returnedIn(shop, line)
  if (!returned) return null
  const { payment, deposit } = returned
  const party = payment?.contactId ? contacts(shop).find(payment.contactId)?.displayName : null
  return {
    id: idOf(returned),
    chequeNumber: payment ? numberOn(payment) : deposit!.narration,
    name: party ?? payment?.payerName ?? null,
  }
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
export function bounceOnLine(shop: Shop, line: Line, wanted: string): Entry[] {
  const { accountId: bankAccountId, debitPaise: amountPaise, reference, txnDate, narration } = line
  const returned = returnedIn(shop, line)
  if (!returned || idOf(returned) !== wanted) {
    return refuse(
      409,
      'ENTRY_GONE',
      'One of these entries is matched or changed. Look at the list again.',
    )
  }
  const id = returned.payment?.id ?? creditedOn(shop, returned.deposit!)
  const { source, chequeClearedOn } = payments(shop).get(id)
  // Its own line may be matched after this one.
  if (source === 'CHEQUE' && !chequeClearedOn) {
    payments(shop).change(id, { chequeClearedOn: txnDate })
  }
  const refund = { source: 'BANK', bankAccountId, amountPaise, reference } as const
  const why = { reason: `Cheque bounced: ${narration}`, createdAt: noonOf(txnDate) }
  const entries = newRefunds(
    () => [payments(shop).get(id)],
    () => void refundPayment(shop, id, { ...refund, ...why }, { isMoney: false }),
  )
  if (source === 'CHEQUE') payments(shop).change(id, { chequeBounced: narration })
  return entries
}
