import { ROUND_OFF_KEY, signedInShop, store } from '../net/session'
import { getBusinessPreferences, updateBusinessPreferences } from './client'

const keep = (on: boolean): Promise<void> => store.set(ROUND_OFF_KEY, on ? 'on' : 'off')

/** Whether the shop rounds its bills to the rupee, as last known; it does until it says otherwise. */
export async function cachedRoundOff(): Promise<boolean> {
  try {
    return (await store.get(ROUND_OFF_KEY)) !== 'off'
  } catch {
    return true
  }
}

export async function refreshRoundOff(): Promise<boolean> {
  try {
    const shop = await signedInShop()
    const on = (await getBusinessPreferences()).invoiceRoundOffEnabled !== false
    if (shop !== (await signedInShop())) return await cachedRoundOff()
    await keep(on)
    return on
  } catch {
    return cachedRoundOff()
  }
}

/** Kept on the phone only once the server has it. */
export async function saveRoundOff(on: boolean): Promise<void> {
  await updateBusinessPreferences({ invoiceRoundOffEnabled: on })
  await keep(on)
}
