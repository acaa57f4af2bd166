import { signedInShop } from '#/net/session'
import { isRecord } from '#/net/isRecord'
import { database } from '../database'
import { installId } from '../installId'
import { isLine, type OfflineLine } from '../numbers/offlineNumber'

const OFFLINE_LINE_KEY = 'offline_line_v1'

/** Keeps the numbers that the server hands to this phone; what is no line is passed over. */
export async function keepOfflineLine(line: unknown): Promise<void> {
  if (!isLine(line)) return
  const kept = { businessId: await signedInShop(), deviceId: await installId(), line }
  await database.kv.set(OFFLINE_LINE_KEY, JSON.stringify(kept)).catch(() => undefined)
}

/** By this the numbers that this phone gives by itself are told from those of every other one: "M2". */
export async function deviceTag(): Promise<string | null> {
  const series = (await cachedOfflineLine())?.series ?? ''
  return /[MDP]\d+$/.exec(series)?.[0] ?? null
}

/**
 * The signed-in shop's numbers; another shop's are never used for it. Nor are another phone's: when its
 * data was copied to this one, both would print the same numbers.
 */
export async function cachedOfflineLine(): Promise<OfflineLine | null> {
  try {
    const kept: unknown = JSON.parse((await database.kv.get(OFFLINE_LINE_KEY)) || 'null')
    if (!isRecord(kept) || kept['businessId'] !== (await signedInShop())) return null
    if (kept['deviceId'] && kept['deviceId'] !== (await installId())) return null
    return isLine(kept['line']) ? kept['line'] : null
  } catch {
    return null
  }
}
