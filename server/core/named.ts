import type { Shop } from '../frame/shop'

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

/**
 * The kinds of records that name each of these ids. Those of a shop's first days are not read for what is
 * younger: nothing that was written before an id was given can name it.
 */
export function kindsNaming(shop: Shop, ids: ReadonlySet<string>, since = ''): Naming {
  if (ids.size <= FEW) return ids.size === 0 ? new Map() : kindsNamingFew(shop, ids, since)
  const found: Naming = new Map()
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
      for (const [, id = ''] of data.matchAll(ID)) {
        if (ids.has(id)) found.set(id, (found.get(id) ?? new Set()).add(kind))
      }
    }
    const end = rows.at(-1)
    if (!end || rows.length < AT_ONCE) break
    last = { at: end.at, id: end.id }
  }
  return found
}
