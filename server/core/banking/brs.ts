/*
 * Works out whether an account's books and its bank statement agree at the end of a given day.
 * Statement lines and book entries that do not settle each other by then fall into four groups,
 * two for each side. Their sums carry the books' balance over to what the bank should show, and
 * the statement's own balance is held against that.
 */
import { sumOf } from '#/billing/sumOf'
import type { Brs } from '#/books/banking/client'
import type { Shop } from '../../frame/shop'
import { heldAt, type Movement } from './places'
import { besideBankInTurns, bookEntry, sentLine } from './reconcile'

/** Explains at the end of a day what the books and the bank do not both have yet. */
export async function bankReconciliation(
  shop: Shop,
  accountId: string,
  asOf: string,
): Promise<Brs> {
  const { lines, left, since } = await besideBankInTurns(shop, accountId)
  const seen = lines.filter(({ txnDate }) => txnDate <= asOf)
  // A line and its entries explain each other once both sides have all of them.
  const isSettled = ({ txnDate, entries }: (typeof lines)[number]): boolean =>
    entries.length > 0 && txnDate <= asOf && entries.every(({ day }) => day <= asOf)
  // A line of ₹1,000 on 30 March with entries of ₹600 that day and ₹400 on 2 April is open on 31
  // March: the books' 600, less 600 on its way, plus the line's 1,000, give the bank's 1,000.
  const later = lines.flatMap((line) => (isSettled(line) ? [] : line.entries))
  const onItsWay = [
    ...left.filter(({ day }) => day >= since),
    // A cheque of the days before was still to be paid when the account was counted.
    ...later.filter(({ day, mode }) => day >= since || mode === 'CHEQUE'),
  ]
    .filter((entry) => entry.accountId === accountId && !entry.isUncleared)
    .filter(({ day }) => day <= asOf)
    .toSorted((a, b) => (a.day === b.day ? 0 : a.day < b.day ? -1 : 1))
  const onlyAtBank = seen.filter((line) => line.txnDate >= since && !isSettled(line))

  const into = onItsWay.filter(({ paise }) => paise > 0)
  const outOf = onItsWay.filter(({ paise }) => paise < 0)
  const credits = onlyAtBank.filter(({ creditPaise }) => creditPaise > 0)
  const debits = onlyAtBank.filter(({ creditPaise }) => creditPaise === 0)
  const moved = ({ paise }: Movement) => Math.abs(paise)
  const totals = {
    depositsNotCreditedPaise: sumOf(into, moved),
    paymentsNotDebitedPaise: sumOf(outOf, moved),
    bankCreditsNotInBooksPaise: sumOf(credits, (line) => line.creditPaise),
    bankDebitsNotInBooksPaise: sumOf(debits, (line) => line.debitPaise),
  }
  const booksBalancePaise = heldAt(shop, asOf).get(accountId)?.paise ?? 0
  const adjustedBooksBalancePaise =
    booksBalancePaise -
    totals.depositsNotCreditedPaise +
    totals.paymentsNotDebitedPaise +
    totals.bankCreditsNotInBooksPaise -
    totals.bankDebitsNotInBooksPaise
  // Lines must be in order of day here. A statement that ends before the day cannot tell its
  // closing balance, so the difference stays null and the result is not reconciled, which is not
  // the same as a difference of zero.
  const isReached = (lines.at(-1)?.txnDate ?? '') >= asOf
  const bankBalancePaise = isReached ? (seen.at(-1)?.balancePaise ?? null) : null
  const differencePaise =
    bankBalancePaise === null ? null : bankBalancePaise - adjustedBooksBalancePaise
  return {
    reconciled: differencePaise === 0,
    booksBalancePaise,
    adjustedBooksBalancePaise,
    bankBalancePaise,
    differencePaise,
    totals,
    depositsNotCredited: into.map(bookEntry),
    paymentsNotDebited: outOf.map(bookEntry),
    bankCreditsNotInBooks: credits.map(sentLine),
    bankDebitsNotInBooks: debits.map(sentLine),
  }
}
