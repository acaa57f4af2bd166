import { useAtTheTill } from '#/sell/till/staff/atTheTill'
import { useBusiness } from '#/settings/business/useBusiness'

/** Whoever works in the shop keeps its registers; a viewer and the accountant outside look at them. */
export function useMayKeep(): boolean {
  const role = useBusiness()?.role
  return role !== 'viewer' && role !== 'ca'
}

/** Rates are the owner's and the admins'. A till is signed in as the owner: there the person behind the PIN counts. */
export function useMaySetRates(): boolean {
  const role = useBusiness()?.role
  const person = useAtTheTill()
  return person ? person.posRole === 'admin' : role === 'owner' || role === 'admin'
}
