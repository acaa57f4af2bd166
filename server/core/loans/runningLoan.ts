import { emiIdempotencyKey, instalmentDates } from '#/books/loans/rules/instalments'
import { indiaDay } from '#/billing/indiaDay'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { countedOn, moneyAccounts } from '../banking/accounts'
import { checkYearOpen } from '../books/closedYears'
import { FIRST_DAY } from '../books/voucher'
import { businessOf } from '../business/business'
import { type Loan, repay, takeLoan } from './loans'
import { planOf } from './plan'

/** From when on the shop's books know what its bank had: it signed up then, or counted a balance of before. */
function firstDayOf(shop: Shop): string {
  const counted = moneyAccounts(shop)
    .list({ where: { type: 'BANK' } })
    .map(countedOn)
    .filter((day) => day !== FIRST_DAY)
  return [indiaDay(businessOf(shop).createdAt), ...counted].toSorted()[0]!
}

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
  const firstDay = firstDayOf(shop)
  const isFromBefore = paidMonths > 0 && startDate < firstDay
  const loan = takeLoan(shop, { ...asked, ...(isFromBefore && { isFromBefore }) })
  const paid = planOf({ owedPaise, annualRateBps, emiPaise: loan.emiPaise, dueDates })
  for (const { dueDate: paymentDate, totalPaise: amountPaise } of paid.slice(0, paidMonths)) {
    checkYearOpen(shop, paymentDate)
    const key = emiIdempotencyKey(loan.id, paymentDate, amountPaise)
    const isBefore = paymentDate < firstDay
    repay(shop, loan, { kind: 'EMI', amountPaise, paymentDate, key, isFromBefore: isBefore })
  }
  return loan
}
