import { isRecord } from '../net/isRecord'
import { keptCopy } from '../store/keptCopy'
import {
  type BusinessPreferences,
  getBusinessPreferences,
  updateBusinessPreferences,
} from './client'

/** The shop's choices for all that is billed; each area reads its own fields. */
export const preferences = keptCopy<BusinessPreferences>({
  key: 'business_preferences_v1',
  ask: () => getBusinessPreferences(),
  // No choice at all is no answer: the shop's own would be gone from its bills.
  clean: (value) => (isRecord(value) && Object.keys(value).length > 0 ? value : null),
  freshMs: 60_000,
})

/** Changes nothing on the phone that the server refuses. */
export const changePreferences = (
  changes: BusinessPreferences,
  send: (changes: BusinessPreferences) => Promise<BusinessPreferences> = updateBusinessPreferences,
): Promise<BusinessPreferences> =>
  preferences.take(async () => {
    const told = await send(changes)
    return { ...(await preferences.kept()), ...changes, ...told }
  })
