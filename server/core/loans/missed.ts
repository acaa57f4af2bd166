import { instalmentDates } from '#/books/loans/rules/instalments'
import { WITHOUT_INSTALMENTS } from '#/books/loans/rules/loanTypes'
import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import { sumOf } from '#/billing/sumOf'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { RUPEE } from '../banking/debts'
import { balanceOf, type Loan, repaymentsOf } from './loans'

const dayOf = (date: Date | undefined): string => date?.toISOString().slice(0, 10) ?? ''

/** Until the bank has taken the first one, nobody knows on which day of the month it does. */
const FIRST_TAKES_DAYS = 45

/**
 * The first instalment that fell due since the loan was entered, and that nobody has entered. Many banks take every
 * one on the 5th, whenever the loan began: that day has to be past as well.
 */
export function missedOn(shop: Shop, loan: Saved<Loan>): string | null {
  const { id, startDate, tenureMonths, emiPaise, status, createdAt } = loan
  if (status !== 'ACTIVE' || balanceOf(shop, loan).outstandingPaise === 0) return null
  const [today, entered] = [indiaDay(shop.db.now()), indiaDay(createdAt)]
  const paid = repaymentsOf(shop, id).filter(({ kind }) => kind === 'EMI')
  const since = paid.filter(({ paymentDate }) => paymentDate >= entered)
  // Two may be paid at once, and banks take whole rupees.
  const inSum = Math.floor(sumOf(since, ({ totalPaise }) => totalPaise) / (emiPaise - RUPEE))
  const due = instalmentDates(startDate, tenureMonths)
    .map(dayOf)
    .filter((day) => day >= entered && day < today)
  const missed = due[Math.max(since.length, inSum)]
  const last = paid
    .map(({ paymentDate }) => paymentDate)
    .toSorted()
    .at(-1)
  // Whoever has paid one of these in a month goes on to.
  if (!last && WITHOUT_INSTALMENTS.includes(loan.loanType)) return null
  const taken = last ? dayOf(instalmentDates(last, 1)[0]) : addDays(startDate, FIRST_TAKES_DAYS)
  return missed && taken && taken < today ? missed : null
}
