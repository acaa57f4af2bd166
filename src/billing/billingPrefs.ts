import { isRecord } from '../net/isRecord'
import { BILLING_PREFS_KEY, store } from '../net/session'

/** What billing on the phone needs of the shop's preferences. */
export interface TcsPrefs {
  tcsRateBps: number
  tcsSection: string | null
}

/** As last read from the server; a copy that cannot be read counts as none. */
export async function cachedTcsPrefs(): Promise<TcsPrefs> {
  try {
    const kept: unknown = JSON.parse((await store.get(BILLING_PREFS_KEY)) || 'null')
    const { tcsRateBps, tcsSection } = isRecord(kept) ? kept : {}
    return {
      tcsRateBps: typeof tcsRateBps === 'number' ? tcsRateBps : 0,
      tcsSection: typeof tcsSection === 'string' ? tcsSection : null,
    }
  } catch {
    return { tcsRateBps: 0, tcsSection: null }
  }
}
