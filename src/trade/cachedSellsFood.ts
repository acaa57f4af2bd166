import { FOOD_TRADES } from '../billing/fssai'
import { isRecord } from '../net/isRecord'
import { store, TRADE_PREFS_KEY } from '../net/session'

/** Whether the shop sells food: its own word, else what its trade does. */
export async function cachedSellsFood(trade: string | null | undefined): Promise<boolean> {
  try {
    const prefs: unknown = JSON.parse((await store.get(TRADE_PREFS_KEY)) || 'null')
    const told = isRecord(prefs) ? prefs['shop.sellsFood'] : undefined
    if (typeof told === 'boolean') return told
  } catch {
    // A copy that cannot be read says nothing.
  }
  return FOOD_TRADES.includes(trade ?? '')
}
