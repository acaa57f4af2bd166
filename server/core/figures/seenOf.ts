import type { Shop } from '../../frame/shop'

/**
 * Of bills and payments that were read from the whole shop those that whoever asks may see. Whose each of them is is
 * asked once for all: it is in none of the indexes by which the few that are open are found.
 */
export function seenOf<Row extends { id: string }>(shop: Shop, rows: readonly Row[]): Row[] {
  if (shop.isAll || rows.length === 0) return [...rows]
  const seen = shop.rows<{ id: string }>(
    `SELECT id FROM records WHERE business_id = :business
       AND kind IN ('invoice', 'payment') AND id IN (SELECT value FROM json_each(:ids))`,
    { ids: JSON.stringify(rows.map(({ id }) => id)) },
  )
  const ids = new Set(seen.map(({ id }) => id))
  return rows.filter(({ id }) => ids.has(id))
}
