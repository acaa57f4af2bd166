import { getBusinessPreferences, saveTradePrefs } from '../billing/client'
import { signedInShop, store, TRADE_PREFS_KEY } from '../net/session'
import { forgetWithShop } from '../store/owner/shopMemory'
import { cleanStored } from './rules/cleanStored'
import type { TradePrefs } from './rules/tradeProfile'
import { msSince } from '../platform/msSince'

let held: TradePrefs | null = null
/** Counts the server's answers: what was asked for earlier must not undo a newer one. */
let answers = 0
const FRESH_MS = 60_000
let askedAt = Number.NEGATIVE_INFINITY
const listeners = new Set<() => void>()

forgetWithShop(() => {
  answers++
  held = null
  askedAt = Number.NEGATIVE_INFINITY
  for (const listener of listeners) listener()
})

/** The shop's switches; null until a copy was read. */
export const heldTradePrefs = (): TradePrefs | null => held

export function onTradePrefsChange(listener: () => void): () => void {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

function hold(prefs: TradePrefs): void {
  if (held && JSON.stringify(prefs) === JSON.stringify(held)) return
  held = prefs
  for (const listener of listeners) listener()
}

async function keep(prefs: TradePrefs): Promise<TradePrefs> {
  answers++
  hold(prefs)
  // Without the copy the next start asks the server again.
  await store.set(TRADE_PREFS_KEY, JSON.stringify(prefs)).catch(() => {})
  return prefs
}

export async function cachedTradePrefs(): Promise<TradePrefs> {
  try {
    return cleanStored(JSON.parse((await store.get(TRADE_PREFS_KEY)) || 'null'))
  } catch {
    return {}
  }
}

/** Shows the phone's own copy, unless a newer one came while it was read. */
export async function holdCachedTradePrefs(): Promise<void> {
  const asked = answers
  const prefs = await cachedTradePrefs()
  if (asked === answers) hold(prefs)
}

async function readTradePrefs(): Promise<TradePrefs> {
  const asked = answers
  try {
    const shop = await signedInShop()
    const { tradePrefs } = await getBusinessPreferences()
    // Another shop was signed in meanwhile: these are not its switches.
    if (shop !== (await signedInShop())) return await readTradePrefs()
    if (asked === answers) return await keep(cleanStored(tradePrefs))
  } catch {
    // Offline, or refused: the phone's copy answers, and the next screen asks again.
    askedAt = Number.NEGATIVE_INFINITY
  }
  return cachedTradePrefs()
}

let reading: Promise<TradePrefs> | null = null

/** Many parts of a screen ask at the same moment: one request answers them all. */
export const refreshTradePrefs = (): Promise<TradePrefs> =>
  (reading ??= readTradePrefs().finally(() => {
    reading = null
  }))

/** For whatever is drawn with the switches: a bill draws them anew with every line. */
export function freshenTradePrefs(): void {
  if (msSince(askedAt) < FRESH_MS) return
  askedAt = Date.now()
  void refreshTradePrefs()
}

/** Sends only what is to change; the answer is the shop's whole map. */
export const changeTradePrefs = async (changes: TradePrefs): Promise<TradePrefs> =>
  keep(cleanStored(await saveTradePrefs({ ...changes })))
