import { tr } from '#/i18n/tr'
import { markPaidCashProblem } from '#/sell/issued/rules/markPaidCashProblem'
import { leftToPayPaise, paidNowPaise } from '../rules/paidNow'
import type { BillCheck } from './BillCheck'

/** More cash than a jeweller may take: the payment would be refused after the customer has left. */
export const cashProblem: BillCheck = ({ draft, shop, bill }) => {
  const inCash = paidNowPaise(draft, leftToPayPaise(bill), ({ source }) => source === 'CASH')
  const problem = markPaidCashProblem(shop.trade.trade, inCash, shop.debts?.cashTodayPaise)
  return problem && tr(problem)
}
