import type { Shop } from '../../frame/shop'
import { fromJson } from '../../frame/trusted'
import { owedToParties } from '../purchases/payables'
import type { KeptRecord } from './snapshots'

/** It stands among the records of a copy, and in no shop: there it is the sum of what was bought and paid. */
export const OWED = 'owedToParty'

/** What the shop owes each party now: its purchases and payments stay behind. */
export function* owedNowOf(shop: Shop): Generator<KeptRecord> {
  const now = shop.db.stamp()
  for (const [id, paise] of owedToParties(shop)) {
    const times = { created_at: now, updated_at: now }
    yield { kind: OWED, id, ...times, made_by: null, data: JSON.stringify({ paise }) }
  }
}

/** Older copies do not say it. */
export const owedIn = (kept: readonly KeptRecord[]): ReadonlyMap<string, number> =>
  new Map(kept.map(({ id, data }) => [id, fromJson<{ paise: number }>(data).paise]))
