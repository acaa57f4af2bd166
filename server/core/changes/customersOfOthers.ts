import type { Shop } from '../../frame/shop'
import type { ChangedPage, ChangedRow, PullCursor } from './changedRows'

/** In the order in which phones read changes. */
const isLater = (one: PullCursor, other: PullCursor): boolean =>
  one.since === other.since ? (one.sinceId ?? '') > (other.sinceId ?? '') : one.since > other.since

/**
 * What a customer owes changes with every bill and payment. Who sees only their own gets none of a colleague's: the
 * customer comes instead, with the sum that tells of it.
 */
export function withCustomersOfOthers(
  shop: Shop,
  cursor: PullCursor,
  page: ChangedPage,
): ChangedPage {
  if (shop.isAll || page.arrived) return page
  const changed = shop.whole.rows<{ since: string; sinceId: string; contactId: string | null }>(
    `SELECT updated_at AS since, id AS sinceId, json_extract(data, '$.contactId') AS contactId
     FROM records
     WHERE business_id = :business AND (updated_at, id) > (:since, :sinceId)
       AND kind IN ('invoice', 'payment')
     ORDER BY updated_at, id`,
    { since: cursor.since, sinceId: cursor.sinceId ?? '' },
  )
  const read = page.hasMore ? changed.filter((one) => !isLater(one, page.nextCursor)) : changed
  const known = new Set(page.rows.map(({ id }) => id))
  const customers = shop.rows<ChangedRow>(
    `SELECT * FROM records WHERE business_id = :business AND kind = 'contact'
       AND id IN (SELECT value FROM json_each(:ids))`,
    { ids: JSON.stringify(read.map(({ contactId }) => contactId)) },
  )
  const { since = '', sinceId = '' } = read.at(-1) ?? {}
  const last = { since, sinceId }
  return {
    ...page,
    rows: [...page.rows, ...customers.filter(({ id }) => !known.has(id))],
    // Read again and again, they would come with each sync.
    nextCursor: isLater(last, page.nextCursor) ? last : page.nextCursor,
  }
}
