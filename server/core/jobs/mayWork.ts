import { jobRights } from '#/desks/jobs/rules/jobRights'
import type { Work } from '#server/frame/rights'
import { may, MAY_NOT } from '#server/frame/rights'
import { refuse } from '#server/frame/refusal'

/** For whoever works on jobs, also without a right to write bills. */
export const mayWork = <Route extends string>(answer: Work<Route>) =>
  may<Route>(['billing.write', 'inventory.write'], (call) => {
    if (!jobRights(call.can).mayWork) refuse(403, 'NOT_ALLOWED', MAY_NOT)
    return answer(call)
  })
