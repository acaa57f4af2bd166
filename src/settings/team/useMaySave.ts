import { useSyncExternalStore } from 'react'
import { onlyLooks, runsBusiness } from '#/settings/business/rules/roles'
import { heldBusiness, onBusinessChange } from '#/store/sync/business'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { canDo } from './rules/canDo'
import { SAVE_RIGHTS, type Saves, WHO_RUNS_IT } from './rules/saveRights'

export const useHeldBusiness = () => useSyncExternalStore(onBusinessChange, heldBusiness)

/** For whoever can look at a shop and save nothing in it. */
export const useOnlyLooks = (): boolean => onlyLooks(useHeldBusiness())

/** Whether the server takes from this member what a form sends; as long as nobody knows, it may. */
export function useMaySave(form: Saves): boolean {
  const access = useMyBoxes()
  const business = useHeldBusiness()
  const right = SAVE_RIGHTS[form]
  if (right === WHO_RUNS_IT) return !business || runsBusiness(business)
  // At a till the manager's PIN lets somebody sell who may not alone: only the account counts.
  return canDo(form === 'POST /invoices' ? { myBoxes: access.myBoxes } : access, right)
}
