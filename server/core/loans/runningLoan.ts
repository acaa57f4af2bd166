/*
 * Enters a loan that the shop has already paid part of. It takes the loan first, since the plan
 * needs its emiPaise and every key its id. The plan's first paidMonths rows then go through repay,
 * oldest first, so that each split sees the payments before it.
 */
import { emiIdempotencyKey, instalmentDates } from '#/books/loans/rules/instalments'
import { indiaDay } from '#/billing/indiaDay'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { checkYearOpen } from '../books/closedYears'
import { firstDayOf } from './firstDay'
import { type Loan, repay, takeLoan } from './loans'
import { planOf } from './plan'

/** A loan of which some instalments are paid already: each is recorded on its day, as if it had been typed. */
export function takeRunningLoan(
  shop: Shop,
  asked: Parameters<typeof takeLoan>[1],
  paidMonths: number,
): Saved<Loan> {
  const { startDate, tenureMonths, principalPaise: owedPaise, annualRateBps } = asked
  const dueDates = instalmentDates(startDate, tenureMonths)
  const today = Date.parse(indiaDay(shop.db.now()))
  if (dueDates.filter((due) => due.getTime() <= today).length < paidMonths) {
    refuse(422, 'NOT_DUE_YET', 'So many instalments have not fallen due yet.')
  }
  // With this mark the drawdown is booked against equity instead of the bank, and repay marks the
  // instalments dated before that first day likewise.
  const isFromBefore = paidMonths > 0 && startDate < firstDayOf(shop)
  const loan = takeLoan(shop, { ...asked, ...(isFromBefore && { isFromBefore }) })
  const paid = planOf({ owedPaise, annualRateBps, emiPaise: loan.emiPaise, dueDates })
  for (const { dueDate: paymentDate, totalPaise: amountPaise } of paid.slice(0, paidMonths)) {
    checkYearOpen(shop, paymentDate)
    const key = emiIdempotencyKey(loan.id, paymentDate, amountPaise)
    repay(shop, loan, { kind: 'EMI', amountPaise, paymentDate, key })
  }
  return loan
}
