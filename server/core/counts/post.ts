import { indiaDay } from '#/billing/indiaDay'
import { sumOf } from '#/billing/sumOf'
import { productOfKey } from '#/masters/stock/rules/countSheets'
import { type RecordRow, type Saved, saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { checkYearOpen, isYearClosed } from '../books/closedYears'
import { products } from '../items/items'
import { carriedUnsaid, carry } from '../stock/godowns'
import { batchesOf } from '../stock/pieces'
import { correction } from '../figures/corrections'
import { moveStock, signedMillis, signedQuantity } from '../stock/stock'
import { counts, openCount, type StockCount } from './counts'
import { type Difference, differencesOf } from './differences'

export interface Skipped {
  name: string
  /** "BATCH_SHORT": so much of the batch was sold since that the correction would take more than is left. */
  why: 'SERIALS' | 'BATCHES' | 'BATCH_SHORT'
}

interface Booked {
  batchId: string | null
}

/** Of which batch a difference is, or why it cannot be booked by a quantity alone. */
function placeOf(
  shop: Shop,
  { counted }: StockCount,
  { productId, batchId, millis }: Difference,
): Booked | Skipped['why'] {
  if (products(shop).get(productId).tracksSerials) return 'SERIALS'
  const stocked = batchesOf(shop, productId).map((batch) => ({
    ...batch,
    left: signedMillis(batch.quantityInStock) ?? 0,
  }))
  if (batchId) {
    const left = stocked.find((batch) => batch.batchId === batchId)?.left ?? 0
    return left + millis < 0 ? 'BATCH_SHORT' : { batchId }
  }
  if (stocked.length === 0) return { batchId: null }
  const isCountedByBatch = Object.keys(counted).some((key) => key.startsWith(`${productId}|`))
  const [only, ...others] = stocked.filter(({ left }) => left > 0)
  if (!only || others.length > 0 || isCountedByBatch) return 'BATCHES'
  // More may be missing than the batch has, of goods that came in without one.
  return { batchId: only.left + millis < 0 ? null : only.batchId }
}

const lastMove = (shop: Shop): number =>
  shop.row<{ last: number }>(
    'SELECT coalesce(max(rowid), 0) AS last FROM stock_moves WHERE business_id = :business',
  )!.last

/** The stock is right from the moment of counting on: another count that is still open finds it so. */
function correct(
  shop: Shop,
  { id, godownId = null, name, reason = null, postedOn, counted }: Saved<StockCount>,
  { batchId }: Booked,
  { key, productId, millis }: { key: string; productId: string; millis: number },
): void {
  const today = indiaDay(shop.madeAt())
  const movedOn = postedOn && !isYearClosed(shop, postedOn) ? postedOn : today
  const movedAt = counted[key]?.countedAt
  const move = { productId, millis, batchId, godownId, movedOn, movedAt, reason, notes: name }
  moveStock(shop, correction(shop, move, id), id)
}

/** Puts right what was missing or too much, or tells why a quantity alone cannot. */
function adjust(
  shop: Shop,
  count: Saved<StockCount>,
  key: string,
  difference: Difference,
): Skipped['why'] | null {
  const { productId, millis } = difference
  const { id, godownId, counted } = count
  const carried = godownId ? carriedUnsaid(shop, { productId, godownId, millis }) : []
  const rest = millis - sumOf(carried, (one) => one.millis)
  if (rest !== 0) {
    const place = placeOf(shop, count, { ...difference, millis: rest })
    if (typeof place === 'string') return place
    correct(shop, count, place, { key, productId, millis: rest })
  }
  if (godownId) carry(shop, id, { productId, godownId, at: counted[key]?.countedAt }, carried)
  return null
}

/** Corrects the stock by what was missing or too much when it was counted. */
export function postCount(shop: Shop, id: string, reason: string | null) {
  checkYearOpen(shop, shop.madeAt())
  const count = { ...openCount(shop, id), reason, postedOn: indiaDay(shop.madeAt()) }
  const posted: Record<string, string> = {}
  const skipped = new Map<string, Skipped>()
  for (const [key, difference] of differencesOf(shop, count)) {
    const { productId, millis } = difference
    if (millis === 0) continue
    const why = adjust(shop, count, key, difference)
    if (why) {
      skipped.set(key, { name: products(shop).get(productId).name, why })
      continue
    }
    posted[key] = signedQuantity(millis)
  }
  counts(shop).change(id, {
    status: 'POSTED',
    reason,
    postedOn: count.postedOn,
    posted,
    skipped: [...skipped.keys()],
    postedAfter: lastMove(shop),
  })
  // Another count of the same shelf may have been posted first, and was made later.
  settleCounts(shop)
  return { adjusted: Object.keys(posted).length, skipped: [...skipped.values()] }
}

/** So long may a till be without a connection. */
const LATE_MS = 30 * 86_400_000

/** The sheets of earlier counts are long, and these are asked for every minute. */
const lastPosted = (shop: Shop): Saved<StockCount>[] =>
  shop
    .rows<RecordRow>(
      `SELECT * FROM records
       WHERE business_id = :business AND kind = 'stockCount' AND updated_at >= :since`,
      { since: new Date(shop.madeAt() - LATE_MS).toISOString() },
    )
    .map((row) => saved<StockCount>(row))
    .filter(({ status }) => status === 'POSTED')

/**
 * Goods may be counted before somebody types their supplier's bill: a count after its day has found them, or most of them,
 * beyond what the books knew of. Tells since when they were there, so that the count corrects itself, and none is there twice.
 */
export function countedBefore(shop: Shop, billDate: string, godownId: string | null) {
  const found = lastPosted(shop).filter((count) => !count.godownId || count.godownId === godownId)
  const taken = new Map<string, number>()
  return (productId: string, millis: number): string | undefined => {
    const before = taken.get(productId) ?? 0
    for (const { counted, posted } of found) {
      const at = counted[productId]?.countedAt
      const more = (signedMillis(posted[productId] ?? '0') ?? 0) - before
      if (!at || indiaDay(at) <= billDate || more * 2 <= millis) continue
      taken.set(productId, before + millis)
      return new Date(Date.parse(at) - 1).toISOString()
    }
    return undefined
  }
}

/**
 * A till without a connection may tell of a sale only after the count was posted. What it sold before was
 * missing on the shelf already, so the correction was too large by as much.
 */
export function settleCounts(shop: Shop): void {
  // What one count corrects was there for those that were made later.
  const most = counts(shop).count({ status: 'POSTED' })
  for (let times = 0; times < most && settleOnce(shop); times++);
}

/** Whether it had to correct anything. */
function settleOnce(shop: Shop): boolean {
  let hasCorrected = false
  for (const count of lastPosted(shop)) {
    if (count.postedAfter === undefined) continue
    const told = new Set(
      shop
        .rows<{ productId: string }>(
          `SELECT DISTINCT product_id AS productId FROM stock_moves
           WHERE rowid > :after AND business_id = :business AND moved_at <= :posted`,
          { after: count.postedAfter, posted: count.updatedAt },
        )
        .map(({ productId }) => productId),
    )
    if (told.size === 0) continue
    const counted = Object.fromEntries(
      Object.entries(count.counted).filter(
        ([key]) => told.has(productOfKey(key)) && !count.skipped?.includes(key),
      ),
    )
    const posted = { ...count.posted }
    for (const [key, difference] of differencesOf(shop, { ...count, counted })) {
      const millis = difference.millis - (signedMillis(posted[key] ?? '0') ?? 0)
      if (millis === 0 || adjust(shop, count, key, { ...difference, millis })) continue
      hasCorrected = true
      posted[key] = signedQuantity(difference.millis)
    }
    counts(shop).change(count.id, { posted, postedAfter: lastMove(shop) })
  }
  return hasCorrected
}
