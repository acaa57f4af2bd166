import { changePreferences, preferences } from '#/billing/preferences'
import { type BillingPrefs, completeBillingPrefs } from './rules/billingPrefs'

/** The phone's copy, or the defaults. */
export const cachedBillingPrefs = async (): Promise<BillingPrefs> =>
  completeBillingPrefs((await preferences.kept()) ?? {})

/** The server's record, or the phone's copy where the server gives none. */
export const refreshBillingPrefs = async (): Promise<BillingPrefs> =>
  completeBillingPrefs((await preferences.refresh()) ?? {})

/** Changes the shop's rules; fails with the server's refusal, and the copy stays as it was. */
export const saveBillingPrefs = async (changes: Partial<BillingPrefs>): Promise<BillingPrefs> =>
  completeBillingPrefs(await changePreferences(changes))
