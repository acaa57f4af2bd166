import type { RecordRow } from '../../frame/records'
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
  const changed = shop.whole.rows<RecordRow & { contactId: string }>(
    `SELECT *, json_extract(data, '$.contactId') AS contactId FROM records
     WHERE business_id = :business AND (updated_at, id) > (:since, :sinceId)
       AND kind IN ('invoice', 'payment')
     ORDER BY updated_at, id`,
    { since: cursor.since, sinceId: cursor.sinceId ?? '' },
  )
  const marks = changed.map(({ updated_at: since, id: sinceId }) => ({ since, sinceId }))
  const read = changed.filter((_, at) => !page.hasMore || !isLater(marks[at]!, page.nextCursor))
  const known = new Set(page.rows.map(({ id }) => id))
  const customers = shop.rows<ChangedRow>(
    `SELECT * FROM records WHERE business_id = :business AND kind = 'contact'
       AND id IN (SELECT value FROM json_each(:ids))`,
    { ids: JSON.stringify(read.map(({ contactId }) => contactId)) },
  )
  const last = marks.at(-1)
  return {
    ...page,
    rows: [...page.rows, ...customers.filter(({ id }) => !known.has(id))],
    // Read again and again, they would come with each sync.
    nextCursor: !page.hasMore && last && isLater(last, page.nextCursor) ? last : page.nextCursor,
  }
}
