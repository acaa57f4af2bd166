import { rupeesToPaise } from '../../../billing/units'
import { tr } from '../../../i18n/tr'
import { markPaidCashProblem } from '../../issued/rules/markPaidCashProblem'
import type { BillCheck } from './BillCheck'

/** More cash than a jeweller may take: the payment would be refused after the customer has left. */
export const cashProblem: BillCheck = ({ draft, shop, bill }) => {
  if (draft.bill || !draft.isPaidNow) return null
  const isWhole = draft.paid.length === 1 && draft.paid[0]?.amount.trim() === ''
  const cashPaise = draft.paid
    .filter(({ source }) => source === 'CASH')
    .reduce(
      (sum, { amount }) => sum + (isWhole ? bill.totals.totalPaise : (rupeesToPaise(amount) ?? 0)),
      0,
    )
  const problem = markPaidCashProblem(shop.trade.trade, cashPaise)
  return problem && tr(problem)
}
