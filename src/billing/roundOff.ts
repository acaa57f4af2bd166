import type { BusinessPreferences } from './client'
import { changePreferences, preferences } from './preferences'

/** A shop rounds its bills to the rupee until it says otherwise. */
const roundsOff = (known: BusinessPreferences | null): boolean =>
  known?.invoiceRoundOffEnabled !== false

export const cachedRoundOff = async (): Promise<boolean> => roundsOff(await preferences.kept())

export const refreshRoundOff = async (): Promise<boolean> => roundsOff(await preferences.refresh())

export async function saveRoundOff(on: boolean): Promise<void> {
  await changePreferences({ invoiceRoundOffEnabled: on })
}

/** Undefined until the phone has looked, then what it knows, then what the server says. */
export function useRoundOff(): boolean | undefined {
  const known = preferences.useCopy()
  return known === undefined ? undefined : roundsOff(known)
}
