import { indiaDay } from '#/billing/indiaDay'
import { sumOf } from '#/billing/sumOf'
import { lineKey, productOfKey } from '#/masters/stock/rules/countSheets'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { checkYearOpen, isYearClosed } from '../books/closedYears'
import { fiscalYearOf } from '../documents/numbers'
import { products } from '../items/items'
import { carriedUnsaid, carry } from '../stock/godowns'
import { batchesOf, batchSold } from '../stock/pieces'
import { correction } from '../stock/corrections'
import { moveStock, onHandOf, signedMillis, signedQuantity } from '../stock/stock'
import { counts, lastCounts, openCount, type StockCount } from './counts'
import { type Difference, differencesOf } from './differences'
import { datedBefore } from './enteredSince'
import { loadsCounted } from './loadsCounted'

export interface Skipped {
  name: string
  /** "BATCH_SHORT": so much was sold since that the correction would take more than is left of the item. */
  why: 'SERIALS' | 'BATCHES' | 'BATCH_SHORT'
}

interface Booked {
  batchId: string | null
}

/** What was sold of a batch since it was counted, in thousandths. */
const soldSince = (shop: Shop, { counted }: StockCount, productId: string, batchId: string) =>
  shop.row<{ millis: number }>(
    `SELECT -coalesce(sum(millis), 0) AS millis FROM stock_moves
     WHERE business_id = :business AND product_id = :productId AND batch_id = :batchId
       AND type = 'SALE' AND moved_at > :at`,
    { productId, batchId, at: counted[lineKey(productId, batchId)]?.countedAt ?? '' },
  )!.millis

/**
 * Of which batch a difference is, or why it cannot be booked by a quantity alone. What was counted of a whole item is of
 * none: what is missing was of what expires first, as in a sale, and what was found gets a line of its own on the next sheet.
 */
function placeOf(
  shop: Shop,
  count: Saved<StockCount>,
  { productId, batchId, millis }: Difference,
): Booked | Skipped['why'] {
  if (products(shop).get(productId).tracksSerials) return 'SERIALS'
  if (!batchId) {
    const isCountedByBatch = Object.keys(count.counted).some((key) =>
      key.startsWith(`${productId}|`),
    )
    if (isCountedByBatch) return 'BATCHES'
    // Where only expired packs are left, some of those are missing: no sale takes from them.
    const time = shop.madeAt()
    const first = millis < 0 ? batchSold(shop, { productId, batchId }, { time, besides: '' }) : null
    return { batchId: first?.expDate && first.expDate < indiaDay(time) ? first.batchId : null }
  }
  const batch = batchesOf(shop, productId).find((one) => one.batchId === batchId)
  const short = -((signedMillis(batch?.quantityInStock ?? '') ?? 0) + millis)
  if (short <= 0) return { batchId }
  // Once it is posted nobody counts again.
  if (count.postedAfter !== undefined) return { batchId: null }
  // Tills sell what expires first, also where the shelf has none of it: what was sold since was of another batch. What went
  // back to its supplier was there.
  const isThere = onHandOf(shop, productId) + millis >= 0
  return isThere && soldSince(shop, count, productId, batchId) >= short
    ? { batchId: null }
    : 'BATCH_SHORT'
}

const lastMove = (shop: Shop): number =>
  shop.row<{ last: number }>(
    'SELECT coalesce(max(rowid), 0) AS last FROM stock_moves WHERE business_id = :business',
  )!.last

/** What the year's stock-taking has missed was missing at the end of that year, also where it is posted in April. */
function bookedOn(shop: Shop, { postedOn }: StockCount, countedAt: string | undefined): string {
  const today = indiaDay(shop.madeAt())
  const posted = postedOn ?? today
  const counted = countedAt ? indiaDay(countedAt) : posted
  const day = fiscalYearOf(counted) === fiscalYearOf(posted) ? posted : counted
  return isYearClosed(shop, day) ? today : day
}

/**
 * How much of a further correction was missing, or turns out not to have been. What a count has found at first, its owner
 * had brought in: it takes back no more than is left of that, and a forgotten bill may have brought more.
 */
function missingOf(shop: Shop, countId: string, productId: string, millis: number): number {
  const said = shop.rows<{ millis: number; byOwner: 0 | 1 }>(
    `SELECT millis, by_owner AS byOwner FROM stock_moves
     WHERE business_id = :business AND document_id = :countId AND +product_id = :productId
     ORDER BY rowid`,
    { countId, productId },
  )
  const [found, missing] = [1, 0].map((owner) => said.filter(({ byOwner }) => byOwner === owner))
  if (!found?.[0] || found[0].millis < 0) return 0
  const left = (some: typeof said = []) => sumOf(some, (one) => one.millis)
  return millis < 0
    ? Math.min(0, millis + Math.max(0, left(found)))
    : Math.min(millis, Math.max(0, -left(missing)))
}

/** The stock is right from the moment of counting on: another count that is still open finds it so. */
function correct(
  shop: Shop,
  count: Saved<StockCount>,
  { batchId }: Booked,
  { key, productId, millis }: { key: string; productId: string; millis: number },
): void {
  const { id, godownId = null, name, reason = null, counted } = count
  const movedAt = counted[key]?.countedAt
  const movedOn = bookedOn(shop, count, movedAt)
  const move = { productId, batchId, godownId, movedOn, movedAt, reason, notes: name }
  const missing = missingOf(shop, id, productId, millis)
  const rest = millis - missing
  if (rest !== 0) moveStock(shop, correction(shop, { ...move, millis: rest }, id), id)
  if (missing !== 0) moveStock(shop, { ...move, type: 'ADJUSTMENT', millis: missing }, id)
}

/**
 * Puts right what was missing or too much, or tells why a quantity alone cannot.
 * @param others the last sheets of godowns. What was carried over without a word was there by the first of the counts that
 * are open. And what is found did not come from a godown that was counted since this one was: its number stands.
 */
function adjust(
  shop: Shop,
  count: Saved<StockCount>,
  key: string,
  difference: Difference,
  others: readonly StockCount[] = [],
): Skipped['why'] | null {
  const { productId, millis } = difference
  const { id, godownId, postedAfter } = count
  // A till that tells late has sold what was on the shelf here.
  const isPosting = postedAfter === undefined
  const momentsOf = (sheets: readonly StockCount[]): string[] =>
    sheets.flatMap(({ counted }) => counted[key]?.countedAt ?? []).toSorted()
  const lastDayOf = (place: string | null): string => {
    const posted = others.filter((one) => one.status === 'POSTED' && one.godownId === place)
    const last = momentsOf(posted).at(-1)
    return last ? indiaDay(last) : ''
  }
  const carried = godownId
    ? carriedUnsaid(shop, id, { productId, godownId, millis }).filter(
        (one) => millis < 0 || (isPosting && lastDayOf(one.godownId) <= lastDayOf(godownId)),
      )
    : []
  const rest = millis - sumOf(carried, (one) => one.millis)
  if (rest !== 0) {
    const place = placeOf(shop, count, { ...difference, millis: rest })
    if (typeof place === 'string') return place
    correct(shop, count, place, { key, productId, millis: rest })
  }
  if (godownId && carried.length > 0) {
    const [at] = momentsOf([count, ...others.filter(({ status }) => status === 'OPEN')])
    carry(shop, id, { productId, godownId, at }, carried)
  }
  return null
}

/**
 * Corrects the stock by what was missing or too much when it was counted.
 * @param isEntered whether what was entered by hand since was for what the count had found
 */
export function postCount(shop: Shop, id: string, reason: string | null, isEntered = false) {
  checkYearOpen(shop, shop.madeAt())
  const count = { ...openCount(shop, id), reason, postedOn: indiaDay(shop.madeAt()) }
  if (isEntered) datedBefore(shop, count)
  loadsCounted(shop, count)
  const posted: Record<string, string> = {}
  const skipped = new Map<string, Skipped>()
  const others = lastCounts(shop).filter((one) => one.godownId)
  for (const [key, difference] of differencesOf(shop, count)) {
    const { productId, millis } = difference
    if (millis === 0) continue
    const why = adjust(shop, count, key, difference, others)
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
    knowsHomes: true,
  })
  // Another count of the same shelf may have been posted first, and was made later: long ago, where this one was forgotten.
  settleCounts(shop, Date.parse(count.createdAt))
  return { adjusted: Object.keys(posted).length, skipped: [...skipped.values()] }
}

/**
 * A till without a connection may tell of a sale only after the count was posted, and a boy of his round. What left
 * before was missing on the shelf already, so the correction was too large by as much.
 */
export function settleCounts(shop: Shop, since?: number): void {
  // What one count corrects was there for those that were made later.
  const most = counts(shop).count({ status: 'POSTED' })
  for (let times = 0; times < most && settleOnce(shop, since); times++);
}

/** Whether it had to correct anything. */
function settleOnce(shop: Shop, since?: number): boolean {
  let hasCorrected = false
  for (const count of lastCounts(shop, since)) {
    if (count.status !== 'POSTED' || count.postedAfter === undefined) continue
    const told = new Set(
      shop
        .rows<{ productId: string }>(
          `SELECT DISTINCT product_id AS productId FROM stock_moves
           WHERE rowid > :after AND business_id = :business AND moved_at <= :posted
           UNION ALL SELECT home.data ->> 'productId' FROM records AS mark JOIN records AS home
             ON home.business_id = :business AND home.kind = 'deliverySubscription'
               AND home.id = mark.data ->> 'subscriptionId'
           WHERE mark.business_id = :business AND mark.kind = 'deliveryMark'
             AND mark.updated_at > :posted AND mark.data ->> 'day' <= :day`,
          { after: count.postedAfter, posted: count.updatedAt, day: count.postedOn ?? '' },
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
