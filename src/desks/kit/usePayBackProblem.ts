import { ASK_FOR_REFUND } from '#/documents/sales/credit/rules/mayRefund'
import { tr } from '#/i18n/tr'
import { canDo } from '#/settings/team/rules/canDo'
import { useMyBoxes } from '#/trade/useMyBoxes'

/**
 * Why a member may hand no money back. Without a signal the phone would keep it, and the server refuse it once the customer
 * has gone with the cash. Whom a till bars is none of it: a manager is asked there.
 */
export function usePayBackProblem(): string | null {
  const { myBoxes } = useMyBoxes()
  return canDo({ myBoxes }, 'billing.refund') ? null : tr(ASK_FOR_REFUND)
}
