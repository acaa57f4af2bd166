import { headerProblem } from '../../../billing/headerProblem'
import { tr } from '../../../i18n/tr'
import type { BillCheck } from './BillCheck'

export const headerTextProblem: BillCheck = ({ draft, bill }) => {
  const problem = headerProblem(bill.input.options ?? draft.options)
  return problem && tr(problem)
}
