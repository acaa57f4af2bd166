import { millisToQtyString } from '#/billing/units'
import { lineKey, productOfKey } from '#/masters/stock/rules/countSheets'
import { FIRST_BATCH } from '#/trade/rules/startsInBatches'
import { type RecordRow, type Records, type Saved, saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { products } from '../items/items'
import { merged } from '../merging/merged'
import { putInBatch, signedMillis } from '../stock/stock'
import { differencesOf } from './differences'

interface Counted {
  countedQty: string
  /** The moment whose stock it is held against. */
  countedAt: string
  /** When the first of it was counted. */
  firstAt?: string
  /** What each phone's entries have added so far: one that comes again, or grown, counts once. */
  entries?: Record<string, number>
}

export interface StockCount {
  name: string
  status: 'OPEN' | 'POSTED' | 'CANCELLED'
  /** All items, unless it says which. */
  categoryId: string | null
  godownId?: string | null
  /** By the keys of the lines: an item, or one batch of it. */
  counted: Record<string, Counted>
  /** What posting corrected, by the same keys. */
  posted: Record<string, string>
  /** Why so much was missing, and the day of posting: what is corrected later belongs to both. */
  reason?: string | null
  postedOn?: string
  /** Whose difference has to be booked by hand. */
  skipped?: readonly string[]
  /** The last movement that posting knew of. */
  postedAfter?: number
  /** Posted with what homes had got as no loss. What older ones have corrected stays. */
  knowsHomes?: boolean
}

export const counts = (shop: Shop): Records<StockCount> =>
  shop.records<StockCount>('stockCount', 'Stock count')

/** So long may a till be without a connection. */
const LATE_MS = 30 * 86_400_000

/**
 * The sheets of earlier counts are long, and these are asked for every minute.
 * @param since another moment from which on they are wanted, where that is earlier
 */
export const lastCounts = (shop: Shop, since = Infinity): Saved<StockCount>[] =>
  shop
    .rows<RecordRow>(
      `SELECT * FROM records
       WHERE business_id = :business AND kind = 'stockCount' AND updated_at >= :since`,
      { since: new Date(Math.min(since, shop.madeAt() - LATE_MS)).toISOString() },
    )
    .map((row) => saved<StockCount>(row))
    .filter(({ status }) => status !== 'CANCELLED')

/**
 * What a first count has found of a medicine is of no batch. Beside the batches that came since, a sheet would have no
 * line for it: it would be counted with one of them, and be there twice.
 */
function nameFirstBatches(shop: Shop): void {
  const items = shop.rows<{ productId: string }>(
    `SELECT product_id AS productId FROM stock_moves WHERE business_id = :business
     GROUP BY product_id HAVING sum(millis) FILTER (WHERE batch_id IS NULL) > 0
       AND sum(millis) FILTER (WHERE batch_id IS NOT NULL) > 0`,
  )
  for (const { productId } of items) putInBatch(shop, productId, FIRST_BATCH)
}

export function startCount(
  shop: Shop,
  name: string,
  scope: Partial<Pick<StockCount, 'categoryId' | 'godownId'>> = {},
): Saved<StockCount> {
  // A godown is counted item by item.
  if (!scope.godownId) nameFirstBatches(shop)
  return counts(shop).add({
    name,
    status: 'OPEN',
    categoryId: null,
    godownId: null,
    ...scope,
    counted: {},
    posted: {},
  })
}

export function openCount(shop: Shop, id: string): Saved<StockCount> {
  const count = counts(shop).get(id)
  return count.status === 'OPEN'
    ? count
    : refuse(409, 'COUNT_CLOSED', 'That stock count is closed already.')
}

export interface SentLine {
  productId: string
  batchId?: string | null | undefined
  countedQty: string | null
  countedAt?: string | undefined
  /** What the phone's sheet said when this entry was begun: the rest of it is what was counted there. */
  entry?: { id: string; from: string | null } | undefined
}

/** Long enough for every phone of a shop; an older entry has had its answer. */
const ENTRIES_KEPT = 30

/**
 * Several phones count the same item on different shelves: what each of them found is added up. Of what was sold in
 * between nobody knows from which shelf it was, nor whether all of it was counted once more: so the number stands for the
 * moment whose books it fits best. Only a smaller number is the shelf as it is now.
 * @param missedAt by how much a quantity misses what the books had at a moment
 */
function addedUp(
  before: Counted | undefined,
  { countedQty, entry }: SentLine,
  at: number,
  missedAt: (countedQty: string, countedAt: string) => number,
): Counted {
  const total = signedMillis(countedQty ?? '') ?? 0
  const countedAt = new Date(at).toISOString()
  if (!entry) return { countedQty: millisToQtyString(total), countedAt, entries: {} }
  const { [entry.id]: known = 0, ...others } = before?.entries ?? {}
  const from = signedMillis(entry.from ?? '') ?? 0
  const found = total - from
  // Who empties a box and types anew may do so before the answer comes: then nothing is left of what the sheet said.
  const rest = before ? (signedMillis(before.countedQty) ?? 0) - known : from
  const all = millisToQtyString(Math.max(0, rest + found))
  const kept = Object.entries(others).slice(1 - ENTRIES_KEPT)
  const entries = { ...Object.fromEntries(kept), [entry.id]: found }
  if (!before || found < 0) return { countedQty: all, countedAt, entries }
  // A phone without a signal tells later what it counted first.
  const [firstAt = countedAt] = [before.firstAt ?? before.countedAt, countedAt].toSorted()
  const bestAt = [before.countedAt, countedAt].reduce(
    (best, moment) => (missedAt(all, moment) < missedAt(all, best) ? moment : best),
    firstAt,
  )
  return { countedQty: all, countedAt: bestAt, firstAt, entries }
}

/** A phone that was away counted one of two items that are one by now: its shelf says nothing of both. */
const wasJoinedAfter = (shop: Shop, productId: string, at: number): boolean =>
  merged(shop)
    .list({ where: { keptId: productId } })
    .some(({ createdAt }) => Date.parse(createdAt) > at)

export function saveCounted(shop: Shop, id: string, lines: readonly SentLine[]): void {
  const count = openCount(shop, id)
  const counted = { ...count.counted }
  const now = shop.madeAt()
  for (const line of lines) {
    products(shop).get(line.productId)
    const key = lineKey(line.productId, line.batchId)
    if (line.countedQty === null) {
      delete counted[key]
      continue
    }
    // A phone's clock may be ahead: nothing was counted later than now.
    const at = Math.min(now, Date.parse(line.countedAt ?? '') || now)
    if (wasJoinedAfter(shop, line.productId, at)) continue
    counted[key] = addedUp(counted[key], line, at, (countedQty, countedAt) => {
      const asked = { ...count, counted: { [key]: { countedQty, countedAt } } }
      return Math.abs(differencesOf(shop, asked).get(key)?.millis ?? 0)
    })
  }
  counts(shop).change(id, { counted })
}

/** Items that become one are counted anew: the shelf of one of them says nothing of both. */
export function forgetCounted(shop: Shop, productIds: readonly string[]): void {
  for (const { id, status, counted, skipped = [] } of counts(shop).list()) {
    const keys = Object.keys(counted).filter((key) => productIds.includes(productOfKey(key)))
    if (keys.length === 0) continue
    if (status === 'POSTED') counts(shop).change(id, { skipped: [...skipped, ...keys] })
    if (status !== 'OPEN') continue
    const left = Object.entries(counted).filter(([key]) => !keys.includes(key))
    counts(shop).change(id, { counted: Object.fromEntries(left) })
  }
}

export const cancelCount = (shop: Shop, id: string): void => {
  counts(shop).change(openCount(shop, id).id, { status: 'CANCELLED' })
}
