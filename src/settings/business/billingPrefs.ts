import { getBusinessPreferences, updateBusinessPreferences } from '../../billing/client'
import { BILLING_PREFS_KEY, signedInShop, store } from '../../net/session'
import { BILLING_DEFAULTS, type BillingPrefs, completeBillingPrefs } from './rules/billingPrefs'

async function keep(record: object): Promise<BillingPrefs> {
  const prefs = completeBillingPrefs(record)
  await store.set(BILLING_PREFS_KEY, JSON.stringify(prefs))
  return prefs
}

/** The phone's copy, or the defaults. */
export async function cachedBillingPrefs(): Promise<BillingPrefs> {
  try {
    return completeBillingPrefs(JSON.parse((await store.get(BILLING_PREFS_KEY)) || '{}') as object)
  } catch {
    return BILLING_DEFAULTS
  }
}

/** The server's record, or the phone's copy where the server gives none. */
export async function refreshBillingPrefs(): Promise<BillingPrefs> {
  try {
    const shop = await signedInShop()
    const told = await getBusinessPreferences()
    return await (shop === (await signedInShop()) ? keep(told) : cachedBillingPrefs())
  } catch {
    return cachedBillingPrefs()
  }
}

/** Changes the shop's rules; fails with the server's refusal, and the copy stays as it was. */
export const saveBillingPrefs = async (changes: Partial<BillingPrefs>): Promise<BillingPrefs> =>
  keep(await updateBusinessPreferences(changes))
