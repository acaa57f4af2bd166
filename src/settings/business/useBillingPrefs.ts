import { useMemo } from 'react'
import { preferences } from '#/billing/preferences'
import { type BillingPrefs, completeBillingPrefs } from './rules/billingPrefs'

/** The kept rules at once, the server's as soon as they come; undefined until either is there. */
export function useBillingPrefs(): BillingPrefs | undefined {
  const known = preferences.useCopy()
  return useMemo(
    () => (known === undefined ? undefined : completeBillingPrefs(known ?? {})),
    [known],
  )
}
