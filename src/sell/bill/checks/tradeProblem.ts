import { tradeFieldsBillProblem } from '../../../billing/tradeFieldsBillProblem'
import { tr } from '../../../i18n/tr'
import type { BillCheck } from './BillCheck'

/** What the shop's trade asks, judged as the server will judge it: a refused bill would be found late. */
export const tradeProblem: BillCheck = ({ draft, shop }) => {
  const lines = draft.rows.map(({ tradeFields }) => tradeFields)
  const problem = tradeFieldsBillProblem(shop.trade.trade, draft.options, lines)
  return problem && tr(problem)
}
