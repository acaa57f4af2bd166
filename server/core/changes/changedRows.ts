import { z } from 'zod'
import type { RecordRow } from '../../frame/records'
import type { Shop } from '../../frame/shop'

export interface ChangedRow extends RecordRow {
  kind: string
}

export interface PullCursor {
  since: string
  sinceId: string | null
}

export interface ChangedPage {
  rows: ChangedRow[]
  nextCursor: PullCursor
  hasMore: boolean
  /** Kinds of which a first reading has sent every record; absent once the phone reads changes. */
  arrived?: string[]
}

const EPOCH = new Date(0).toISOString()
const CHANGES_A_PAGE = 500

/** In the order of changes a till got its items behind every old bill, after all prices were changed. */
const FIRST_READING = [
  [
    'itemCategory',
    'customField',
    'product',
    'restaurantArea',
    'restaurantTable',
    'restaurantStation',
  ],
  ['contact'],
  // By these the next token gets its number.
  ['restaurantOrder'],
  ['invoice', 'payment', 'oldPayment'],
] as const

/** A change, by its moment and its record. */
type Mark = readonly [at: string, id: string]

/** How far a first reading has come. */
interface Place {
  step: number
  /** The last change before it began: from there on the phone reads changes. */
  end: Mark
  /** The last record that was sent of this step. */
  after: Mark | null
}

const mark = z.tuple([z.string(), z.string()])
const place = z.object({ step: z.int().min(0), end: mark, after: mark.nullable() })

const markOf = ({ updated_at, id }: RecordRow): Mark => [updated_at, id]

/** Until everything was read, `since` stays the epoch: edits are compared by it. The place stands in the id. */
function placeOf(shop: Shop, { since, sinceId }: PullCursor): Place | null {
  if (since !== EPOCH) return null
  if (sinceId) {
    try {
      return place.parse(JSON.parse(sinceId))
    } catch {
      return null
    }
  }
  const [last] = shop.rows<RecordRow>(
    `SELECT * FROM records WHERE business_id = :business ORDER BY updated_at DESC, id DESC LIMIT 1`,
  )
  return last ? { step: 0, end: markOf(last), after: null } : null
}

/**
 * Newest first. What changes meanwhile moves out of the way, and comes with the changes. Each kind is read by
 * itself: the items of an old shop lie behind a million bills and their versions, which every page would pass.
 */
function olderRows(shop: Shop, { end, after }: Place, kinds: string[], limit: number) {
  if (kinds.length === 0) return []
  const [at, id] = after ?? end
  const ofEach = kinds.map(
    (_, n) => `SELECT * FROM records
     WHERE business_id = :business AND kind = :kind${n}
       AND (updated_at, id) ${after ? '<' : '<='} (:at, :id)`,
  )
  return shop.rows<ChangedRow>(
    `${ofEach.join(' UNION ALL ')} ORDER BY updated_at DESC, id DESC LIMIT :limit`,
    { at, id, limit, ...Object.fromEntries(kinds.map((kind, n) => [`kind${n}`, kind])) },
  )
}

/** The next page of what a phone has yet to read: items and customers first, then the bills, then changes. */
export function changedAfter(
  shop: Shop,
  cursor: PullCursor,
  kinds: readonly string[],
): ChangedPage {
  const rows: ChangedRow[] = []
  const began = placeOf(shop, cursor)
  for (let now = began; now && now.step < FIRST_READING.length;) {
    const wanted = FIRST_READING[now.step]!.filter((kind) => kinds.includes(kind))
    const found = olderRows(shop, now, wanted, CHANGES_A_PAGE - rows.length)
    rows.push(...found)
    const last = found.at(-1)
    if (last && rows.length === CHANGES_A_PAGE) {
      return {
        rows,
        nextCursor: { since: EPOCH, sinceId: JSON.stringify({ ...now, after: markOf(last) }) },
        hasMore: true,
        arrived: FIRST_READING.slice(0, now.step).flat(),
      }
    }
    now = { ...now, step: now.step + 1, after: null }
  }
  const [since, sinceId] = began?.end ?? [cursor.since, cursor.sinceId ?? '']
  const changed = shop.rows<ChangedRow>(
    `SELECT * FROM records
     WHERE business_id = :business AND (updated_at, id) > (:since, :sinceId)
       AND kind IN (SELECT value FROM json_each(:kinds))
     ORDER BY updated_at, id LIMIT :limit`,
    { since, sinceId, kinds: JSON.stringify(kinds), limit: CHANGES_A_PAGE - rows.length },
  )
  rows.push(...changed)
  const last = changed.at(-1)
  return {
    rows,
    nextCursor: last
      ? { since: last.updated_at, sinceId: last.id }
      : { since, sinceId: sinceId || null },
    hasMore: rows.length === CHANGES_A_PAGE,
    ...(began && { arrived: FIRST_READING.flat() }),
  }
}
