import type { Database } from './database'
import { type Kind, OWN_KINDS } from './kinds'
import type { Shop } from './shop'

/** Every change gets a moment of its own, and what is gone is missing in the count. */
const stampOf = (shop: Shop, kind: Kind): string =>
  shop.row<{ stamp: string }>(
    `SELECT count(*) || ' ' || ifnull(max(updated_at), '') AS stamp FROM records
     WHERE business_id = :business AND kind = :kind`,
    { kind },
  )?.stamp ?? ''

interface Kept<Made> {
  stamp: string
  made: Made
}

/** All shops of a server together. */
const MOST_RECORDS = 60_000

/**
 * What is made of all records of one kind, kept until one of them changes, whoever changes it. Of the shops that nobody
 * has asked for longest it is forgotten first.
 */
export function whileUnchanged<Made extends { size: number }>(
  kind: Kind,
  make: (shop: Shop) => Made,
): (shop: Shop) => Made {
  const keptIn = new WeakMap<Database, Map<string, Kept<Made>>>()
  return (shop) => {
    // Of others' customers they see the name alone, and after each bill that they make others are theirs.
    if (shop.isLimited && OWN_KINDS.includes(kind)) return make(shop)
    const kept = keptIn.get(shop.db) ?? new Map<string, Kept<Made>>()
    keptIn.set(shop.db, kept)
    const stamp = stampOf(shop, kind)
    const before = kept.get(shop.id)
    const made = before?.stamp === stamp ? before.made : make(shop)
    kept.delete(shop.id)
    kept.set(shop.id, { stamp, made })
    let records = [...kept.values()].reduce((sum, one) => sum + one.made.size, 0)
    for (const [id, one] of kept) {
      if (records <= MOST_RECORDS || id === shop.id) break
      kept.delete(id)
      records -= one.made.size
    }
    return made
  }
}
