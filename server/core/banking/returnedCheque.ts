import type { LineDraft } from '#/books/banking/client'
import { indiaDay } from '#/billing/indiaDay'
import { daysBetween } from '#/billing/lawDays'
import { refuse } from '../../frame/refusal'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { contacts } from '../parties/parties'
import { refundPayment } from '../payments/giveBack'
import { type Payment, payments } from '../payments/payments'
import { joined, namedIn } from '../search/wholeWords'
import { numberOn, paiseOn } from './cheques'
import { type Entry, noonOf } from './debt'
import { newRefunds } from './heldForCustomer'
import type { StatementRow } from './statementLines'

type Line = Saved<StatementRow>

/** How banks say that a cheque which they had credited was not paid after all. */
const RETURNED = /\b(re?tn?|return(ed)?|reject(ed)?|bounced?|dishonou?red|unpaid|insuff\w*)\b/i
/** A bank takes its money back within days. */
const RETURN_DAYS = 15

const isOpen = ({ status, chequeBounced, refunds }: Payment): boolean =>
  status !== 'CANCELLED' && !chequeBounced && refunds.length === 0

/** The customer's cheque that comes back with a line. As an expense the shop would bear it, and ask nobody for it. */
function returnedIn(
  shop: Shop,
  { narration, reference, debitPaise, txnDate }: Line,
): Saved<Payment> | null {
  if (debitPaise === 0 || !RETURNED.test(narration)) return null
  const found = payments(shop)
    .list({ where: { source: 'CHEQUE' } })
    .filter((payment) => isOpen(payment) && paiseOn(payment) === debitPaise)
    .filter(({ chequeClearedOn, receivedAt }) => {
      const apart = daysBetween(chequeClearedOn ?? indiaDay(receivedAt), txnDate) ?? -1
      return apart >= 0 && (!chequeClearedOn || apart <= RETURN_DAYS)
    })
  const named = namedIn(narration, reference)
  const own = found.find((payment) => named.has(joined(numberOn(payment))))
  return own ?? (found.length === 1 ? found[0]! : null)
}

export function bouncedIn(shop: Shop, line: Line): LineDraft['bounced'] {
  const payment = returnedIn(shop, line)
  if (!payment) return null
  const { id, contactId, payerName } = payment
  const party = contactId ? contacts(shop).find(contactId)?.displayName : null
  return { id, chequeNumber: numberOn(payment), name: party ?? payerName }
}

/** The money came, and goes again on the day of the line: the bills that it had paid are owed again. */
export function bounceOnLine(shop: Shop, line: Line, id: string): Entry[] {
  const { accountId: bankAccountId, debitPaise: amountPaise, reference, txnDate, narration } = line
  if (returnedIn(shop, line)?.id !== id) {
    refuse(409, 'ENTRY_GONE', 'One of these entries is matched or changed. Look at the list again.')
  }
  const refund = { source: 'BANK', bankAccountId, amountPaise, reference } as const
  const entries = newRefunds(
    () => [payments(shop).get(id)],
    () => {
      const { chequeClearedOn } = payments(shop).get(id)
      // Its own line may be matched after this one.
      if (!chequeClearedOn) payments(shop).change(id, { chequeClearedOn: txnDate })
      const why = { reason: `Cheque bounced: ${narration}`, createdAt: noonOf(txnDate) }
      refundPayment(shop, id, { ...refund, ...why }, { isMoney: false })
    },
  )
  payments(shop).change(id, { chequeBounced: narration })
  return entries
}
