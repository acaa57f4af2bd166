import { totalProblem } from '#/billing/totalProblem'
import { tr } from '#/i18n/tr'
import type { BillCheck } from './BillCheck'

/** One digit too many in a quantity makes a bill that no books can hold. */
export const sumProblem: BillCheck = ({ bill: { totals } }) => {
  const problem = totalProblem(totals.totalPaise, totals.offPaise)
  return problem && tr(problem)
}
