import { paiseOrDash } from '#/billing/units'
import { useMyBoxes } from '#/trade/useMyBoxes'

/**
 * Whether what the shop pays and earns may be shown. Whom the server tells it is its business: a till is signed in as the
 * owner, and there it is whoever typed the PIN.
 */
export const useSeesCosts = (): boolean => !useMyBoxes().barred?.includes('reports.read')

/** A cost as it is written for whoever is there. */
export function useCostText(): typeof paiseOrDash {
  return useSeesCosts() ? paiseOrDash : () => paiseOrDash(null)
}
