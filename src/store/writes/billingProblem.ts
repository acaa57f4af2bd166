import { trk } from '#/i18n/tr'
import { canDo } from '#/settings/team/rules/canDo'
import { currentTradeState } from '#/trade/currentTrade'

/**
 * Why the member who is signed in makes no bill here: the server would refuse it long after the customer has the
 * paper. At a till the manager's PIN lets somebody sell who may not alone: only the account counts.
 */
export function billingProblem(): string | null {
  const { myBoxes } = currentTradeState().access
  return canDo({ myBoxes }, 'billing.write')
    ? null
    : trk('Your role does not allow this. Ask the shop owner.')
}
