import { totalProblem } from '#/billing/totalProblem'
import { refuse } from '../../frame/refusal'

/** For every document whose total is worked out from quantities and prices. */
export function checkTotal(totalPaise: number, discountPaise?: number): void {
  const problem = totalProblem(totalPaise, discountPaise)
  if (problem) refuse(422, 'TOTAL_TOO_LARGE', problem)
}
