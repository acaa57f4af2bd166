import { useSyncExternalStore } from 'react'
import { onlyLooks, runsBusiness } from '#/settings/business/rules/roles'
import { useAtTheTill } from '#/sell/till/staff/atTheTill'
import { heldBusiness, onBusinessChange } from '#/store/sync/business'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { canDo } from './rules/canDo'
import { SAVE_RIGHTS, type Saves, WHO_RUNS_IT } from './rules/saveRights'

export const useHeldBusiness = () => useSyncExternalStore(onBusinessChange, heldBusiness)

/**
 * For the owner and the admins; as long as nobody knows who that is, for everybody. A till is signed in as the owner:
 * there the person behind the PIN has to be one, too.
 */
export function useRunsIt(): boolean {
  const business = useHeldBusiness()
  const person = useAtTheTill()
  return (!business || runsBusiness(business)) && (!person || person.posRole === 'admin')
}

/** For whoever can look at a shop and save nothing in it. */
export const useOnlyLooks = (): boolean => onlyLooks(useHeldBusiness())

/** Whether the server takes from this member what a form sends; as long as nobody knows, it may. */
export function useMaySave(form: Saves): boolean {
  const access = useMyBoxes()
  const runsIt = useRunsIt()
  const right = SAVE_RIGHTS[form]
  if (right === WHO_RUNS_IT) return runsIt
  // At a till the manager's PIN lets somebody sell who may not alone: only the account counts.
  return canDo(form === 'POST /invoices' ? { myBoxes: access.myBoxes } : access, right)
}
