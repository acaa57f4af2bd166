import { database } from '#/store/database'

const KEY = 'voice_consent_given'

/** Lets voice billing start without waiting for the server. */
export const cacheVoiceConsent = (granted: boolean): Promise<void> =>
  database.kv.set(KEY, String(granted))

export const cachedVoiceConsent = async (): Promise<boolean> =>
  (await database.kv.get(KEY)) === 'true'
