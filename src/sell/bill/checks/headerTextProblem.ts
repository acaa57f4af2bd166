import { exportProblem, headerProblem } from '#/billing/headerProblem'
import { tr } from '#/i18n/tr'
import type { BillCheck } from './BillCheck'

/** Also where the panel with the faulty box is shut: Save must not refuse without a word. */
export const headerTextProblem: BillCheck = ({ draft, bill }) => {
  const options = bill.input.options ?? draft.options
  const problem = headerProblem(options) ?? exportProblem(options)
  return problem && tr(problem)
}
