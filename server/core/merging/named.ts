import type { Shop } from '../../frame/shop'

/** They tell of a record itself, or of what was done with it: none of them needs it. */
const OWN_KINDS = [
  'rateQuestion',
  'editTrail',
  'conflict',
  'merged',
  'stockGone',
  'dataImport',
  'dataImportRows',
]

const AT_ONCE = 2000
const FEW = 10
const ID = /"([\w-]{6,64})"/g

type Naming = Map<string, Set<string>>

/** SQLite looks for each of them in every record: for a few that is ten times faster than to read them all. */
function kindsNamingFew(shop: Shop, ids: ReadonlySet<string>, since: string): Naming {
  const rows = shop.whole.rows<{ id: string; kind: string }>(
    `SELECT DISTINCT wanted.value AS id, kind FROM records, json_each(:ids) AS wanted
     WHERE business_id = :business AND updated_at >= :since
       AND kind NOT IN (SELECT value FROM json_each(:own))
       AND instr(data, '"' || wanted.value || '"') > 0`,
    { ids: JSON.stringify([...ids]), own: JSON.stringify(OWN_KINDS), since },
  )
  const byId = Map.groupBy(rows, ({ id }) => id)
  return new Map([...byId].map(([id, named]) => [id, new Set(named.map(({ kind }) => kind))]))
}

/** Every id that a record names, and the kind of that record, from the first record changed since then on. */
function* namedSince(shop: Shop, since: string): Generator<[id: string, kind: string]> {
  let last = { at: since, id: '' }
  for (;;) {
    const rows = shop.whole.rows<{ at: string; id: string; kind: string; data: string }>(
      `SELECT updated_at AS at, id, kind, data FROM records
       WHERE business_id = :business AND (updated_at, id) > (:at, :id)
       ORDER BY updated_at, id LIMIT :limit`,
      { ...last, limit: AT_ONCE },
    )
    for (const { kind, data } of rows) {
      if (OWN_KINDS.includes(kind)) continue
      for (const [, id = ''] of data.matchAll(ID)) yield [id, kind]
    }
    const end = rows.at(-1)
    if (!end || rows.length < AT_ONCE) return
    last = { at: end.at, id: end.id }
  }
}

/**
 * The kinds of records that name each of these ids. Those of a shop's first days are not read for what is
 * younger: nothing that was written before an id was given can name it.
 */
export function kindsNaming(shop: Shop, ids: ReadonlySet<string>, since = ''): Naming {
  if (ids.size <= FEW) return ids.size === 0 ? new Map() : kindsNamingFew(shop, ids, since)
  const found: Naming = new Map()
  for (const [id, kind] of namedSince(shop, since)) {
    if (ids.has(id)) found.set(id, (found.get(id) ?? new Set()).add(kind))
  }
  return found
}

/** Those of these ids that no record names. It reads no further than to the last one that is named. */
export function withoutNamed(shop: Shop, ids: ReadonlySet<string>, since = ''): Set<string> {
  const left = new Set(ids)
  if (left.size === 0) return left
  if (left.size <= FEW) {
    const unnamed = shop.whole.rows<{ id: string }>(
      `SELECT value AS id FROM json_each(:ids) AS wanted WHERE NOT EXISTS (
         SELECT 1 FROM records WHERE business_id = :business AND updated_at >= :since
           AND kind NOT IN (SELECT value FROM json_each(:own))
           AND instr(data, '"' || wanted.value || '"') > 0)`,
      { ids: JSON.stringify([...left]), own: JSON.stringify(OWN_KINDS), since },
    )
    return new Set(unnamed.map(({ id }) => id))
  }
  for (const [id] of namedSince(shop, since)) if (left.delete(id) && left.size === 0) break
  return left
}
