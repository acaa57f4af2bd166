import { indiaDay } from '#/billing/indiaDay'
import { productOfKey } from '#/masters/stock/rules/countSheets'
import { type RecordRow, saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { checkYearOpen } from '../books/closedYears'
import { products } from '../items'
import { batchesOf } from '../pieces'
import { correction } from '../figures/costs'
import { moveStock, signedMillis, signedQuantity } from '../stock'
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
  return only && others.length === 0 && !isCountedByBatch ? { batchId: only.batchId } : 'BATCHES'
}

const lastMove = (shop: Shop): number =>
  shop.row<{ last: number }>(
    'SELECT coalesce(max(rowid), 0) AS last FROM stock_moves WHERE business_id = :business',
  )!.last

function correct(
  shop: Shop,
  { godownId = null, name }: StockCount,
  { batchId }: Booked,
  { productId, millis, reason }: { productId: string; millis: number; reason: string | null },
): void {
  const movedOn = indiaDay(shop.madeAt())
  const move = { productId, millis, batchId, godownId, movedOn, reason, notes: name }
  moveStock(shop, correction(shop, move, name))
}

/** Corrects the stock by what was missing or too much when it was counted. */
export function postCount(shop: Shop, id: string, reason: string | null) {
  const count = openCount(shop, id)
  checkYearOpen(shop, shop.madeAt())
  const posted: Record<string, string> = {}
  const skipped = new Map<string, Skipped>()
  for (const [key, difference] of differencesOf(shop, count)) {
    const { productId, millis } = difference
    if (millis === 0) continue
    const place = placeOf(shop, count, difference)
    if (typeof place === 'string') {
      skipped.set(key, { name: products(shop).get(productId).name, why: place })
      continue
    }
    correct(shop, count, place, { productId, millis, reason })
    posted[key] = signedQuantity(millis)
  }
  counts(shop).change(id, {
    status: 'POSTED',
    posted,
    skipped: [...skipped.keys()],
    postedAfter: lastMove(shop),
  })
  return { adjusted: Object.keys(posted).length, skipped: [...skipped.values()] }
}

/** So long may a till be without a connection. */
const LATE_MS = 30 * 86_400_000

/**
 * A till without a connection may tell of a sale only after the count was posted. What it sold before was
 * missing on the shelf already, so the correction was too large by as much.
 */
export function settleCounts(shop: Shop): void {
  // The sheets of earlier counts are long, and this is asked every minute.
  const recent = shop.rows<RecordRow>(
    `SELECT * FROM records
     WHERE business_id = :business AND kind = 'stockCount' AND updated_at >= :since`,
    { since: new Date(shop.madeAt() - LATE_MS).toISOString() },
  )
  for (const count of recent.map((row) => saved<StockCount>(row))) {
    if (count.status !== 'POSTED' || count.postedAfter === undefined) continue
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
      const place = millis === 0 ? '' : placeOf(shop, count, { ...difference, millis })
      if (typeof place === 'string') continue
      correct(shop, count, place, { productId: difference.productId, millis, reason: null })
      posted[key] = signedQuantity(difference.millis)
    }
    counts(shop).change(count.id, { posted, postedAfter: lastMove(shop) })
  }
}
