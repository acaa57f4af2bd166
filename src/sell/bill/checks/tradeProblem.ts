import { marginProblem } from '#/billing/marginScheme'
import { tradeFieldsBillProblem } from '#/billing/tradeFieldsBillProblem'
import { tr } from '#/i18n/tr'
import type { BillCheck } from './BillCheck'

/** What the shop's trade asks, judged as the server will judge it: a refused bill would be found late. */
export const tradeProblem: BillCheck = ({ draft, shop, bill }) => {
  const lines = draft.rows.map(({ tradeFields }) => tradeFields)
  // Used goods whose facts are not complete would be taxed on their whole price, unnoticed.
  const used = bill.modes.billOfSupply
    ? undefined
    : lines.map(marginProblem).find((problem) => problem !== null)
  const problem = used ?? tradeFieldsBillProblem(shop.trade.trade, draft.options, lines)
  return problem && tr(problem)
}
