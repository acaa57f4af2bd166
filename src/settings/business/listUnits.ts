import { database } from '../../store/database'
import { getUnits } from './client'

const KEPT_SYMBOLS = 'units_cache_v1'

/** The shop's units. The symbols of those in use stay on the phone, for the item form offline. */
export async function listUnits(): ReturnType<typeof getUnits> {
  const answer = await getUnits()
  const symbols = answer.units.filter((unit) => unit.isActive).map((unit) => unit.symbol)
  await database.kv.set(KEPT_SYMBOLS, JSON.stringify(symbols)).catch(() => {
    // The list on the screen is right all the same; the next load keeps it again.
  })
  return answer
}

/** What `listUnits` last left on this phone; empty when there is nothing that can be read. */
export async function cachedUnitSymbols(): Promise<string[]> {
  try {
    const kept: unknown = JSON.parse((await database.kv.get(KEPT_SYMBOLS)) ?? '[]')
    return Array.isArray(kept) ? kept.filter((symbol) => typeof symbol === 'string') : []
  } catch {
    return []
  }
}
