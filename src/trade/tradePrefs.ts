import { useMemo } from 'react'
import { saveTradePrefs } from '../billing/client'
import { changePreferences, preferences } from '../billing/preferences'
import { cleanStored } from './rules/cleanStored'
import type { TradePrefs } from './rules/tradeProfile'

export const cachedTradePrefs = async (): Promise<TradePrefs> =>
  cleanStored((await preferences.kept())?.tradePrefs)

export const refreshTradePrefs = async (): Promise<TradePrefs> =>
  cleanStored((await preferences.refresh())?.tradePrefs)

/** Sends only what is to change; the answer is the shop's whole map. */
export async function changeTradePrefs(changes: TradePrefs): Promise<TradePrefs> {
  const { tradePrefs } = await changePreferences({}, async () => ({
    tradePrefs: cleanStored(await saveTradePrefs({ ...changes })),
  }))
  return cleanStored(tradePrefs)
}

/** The shop's switches; null until the phone has looked. */
export function useTradePrefs(): TradePrefs | null {
  const known = preferences.useCopy()
  return useMemo(() => (known === undefined ? null : cleanStored(known?.tradePrefs)), [known])
}
