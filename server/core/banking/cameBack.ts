import type { LineReading } from '#/books/banking/rules/lineReading'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { loans, repayments, voidRepayment } from '../loans/loans'
import { paidName, supplierPayments, voidPayment } from '../purchases/payments'
import type { Entry } from './debt'
import { bounceGiven, givenCheque } from './givenCheques'
import { namedOn } from './lineWords'
import { besideLine, checkOpen, ignore, refuseGone } from './reconcile'
import { daysOfReturn } from './returnedCheque'
import { rowsOf, type StatementRow } from './statementLines'
import { suggester } from './suggest'

type Line = Saved<StatementRow>

/** How banks say that what the shop had paid was not paid after all. */
const CAME_BACK =
  /\b(re?tn?|return(ed)?|reject(ed)?|bounced?|dishonou?red|unpaid|insuff\w*|rev(ersal|ersed)?|failed)\b/i

interface Failed {
  /** The line with which the money had left. */
  went: Line
  /** What the books have of it. */
  paid: Entry[]
}

const isUndone = ({ kind }: Entry): boolean =>
  kind === 'supplier-payment' || kind === 'loan-repayment'

function paidWith(shop: Shop, went: Line): Entry[] {
  if (went.matched.length > 0) return went.matched
  const entries = suggester(shop, besideLine(shop, went).left, [])(went)?.entries ?? []
  return entries.map(({ voucher: { type: kind, id } }) => ({ kind, id })).filter(isUndone)
}

/** The shop's own payment that comes back with a line: as a receipt it would be somebody's money, and its bill paid. */
function failedIn(shop: Shop, line: Line): Failed | undefined {
  const { accountId, creditPaise, narration, txnDate } = line
  if (creditPaise === 0 || !CAME_BACK.test(narration)) return undefined
  const numbers = [...namedOn(line)].filter((run) => /\d{4}/.test(run))
  const rows = rowsOf(shop, accountId, daysOfReturn(txnDate))
  const before = rows
    .slice(
      0,
      rows.findIndex(({ id }) => id === line.id),
    )
    .filter((row) => row.debitPaise === creditPaise && !row.isIgnored)
  const isNamed = (row: Line): boolean => {
    const named = namedOn(row)
    return numbers.some((number) => named.has(number))
  }
  const went = before.findLast(isNamed) ?? before.at(-1)
  const paid = went ? paidWith(shop, went) : []
  return went && paid.every(isUndone) ? { went, paid } : undefined
}

export function failedPaymentIn(shop: Shop, line: Line): LineReading<'failed'> | null {
  const failed = failedIn(shop, line)
  if (!failed) return null
  const { went, paid } = failed
  const [first] = paid
  const payment = first && supplierPayments(shop).find(first.id)
  return {
    kind: 'failed',
    wentLineId: went.id,
    reference: payment?.reference ?? went.narration,
    name: payment ? paidName(shop, payment) : null,
  }
}

/** Nothing was paid: the bill, or the instalment, is owed again, and the two lines need no entry. */
export function takeBackFailed(shop: Shop, line: Line, wentLineId: string): Entry[] {
  checkOpen(shop, line)
  const failed = failedIn(shop, line)
  if (failed?.went.id !== wentLineId) return refuseGone()
  for (const { id } of [failed.went, line]) ignore(shop, line.accountId, id, true)
  for (const { kind, id } of failed.paid) {
    if (kind === 'loan-repayment') {
      voidRepayment(shop, loans(shop).get(repayments(shop).get(id).loanId), id)
    } else if (givenCheque(shop, id)) bounceGiven(shop, id, line.narration)
    else voidPayment(shop, id, line.narration)
  }
  return []
}
