import { useBusiness } from '#/settings/business/useBusiness'

/** Whoever works in the shop keeps its registers; a viewer and the accountant outside look at them. */
export function useMayKeep(): boolean {
  const role = useBusiness()?.role
  return role !== 'viewer' && role !== 'ca'
}
