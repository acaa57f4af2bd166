import { preferences } from './preferences'

/** What billing on the phone needs of the shop's preferences. */
export interface TcsPrefs {
  tcsRateBps: number
  tcsSection: string | null
}

/** As last read from the server. */
export async function cachedTcsPrefs(): Promise<TcsPrefs> {
  const { tcsRateBps, tcsSection } = (await preferences.kept()) ?? {}
  return {
    tcsRateBps: typeof tcsRateBps === 'number' ? tcsRateBps : 0,
    tcsSection: typeof tcsSection === 'string' ? tcsSection : null,
  }
}
