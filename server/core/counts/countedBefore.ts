import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { StockMove } from '../stock/stock'
import { indiaDay } from '#/billing/indiaDay'
import { lastCounts, type StockCount } from './counts'
import { differencesOf } from './differences'

interface Arrival {
  /** Of the supplier's bill. */
  day: string
  /** Where the goods come in, once somebody has said it. */
  godownId?: string | null
}

/**
 * Goods may be counted before somebody takes in their supplier's bill: then a count has found them, or most of them, beyond
 * what the books knew of. What lay there before the books did, or came without a bill, looks the same. So this only tells
 * where to ask, and whoever takes the goods in says whether they were there.
 * Gives the moment before the count, so that it corrects itself, and nothing is there twice.
 */
export function countedBefore(shop: Shop, { day, godownId }: Arrival) {
  const found = lastCounts(shop).filter(
    (count) => !count.godownId || godownId === undefined || count.godownId === godownId,
  )
  const taken = new Map<string, number>()
  // Somebody has begun a count long ago, and forgot it: a later one knows better.
  const isForgotten = ({ status }: Saved<StockCount>, productId: string, at: string): boolean =>
    status === 'OPEN' &&
    found.some(
      (other) => other.status === 'POSTED' && (other.counted[productId]?.countedAt ?? '') > at,
    )
  return ({
    productId,
    batchNo,
    millis,
  }: Pick<StockMove, 'productId' | 'batchNo' | 'millis'>): string | undefined => {
    // No sheet has a batch that was not taken in yet.
    if (batchNo) return undefined
    for (const count of found) {
      const line = count.counted[productId]
      if (!line || indiaDay(line.countedAt) < day || count.skipped?.includes(productId)) continue
      if (isForgotten(count, productId, line.countedAt)) continue
      const asked = { ...count, counted: { [productId]: line } }
      const before = taken.get(productId) ?? 0
      const more = (differencesOf(shop, asked).get(productId)?.millis ?? 0) - before
      if (more * 2 <= millis) continue
      taken.set(productId, before + millis)
      return new Date(Date.parse(line.countedAt) - 1).toISOString()
    }
    return undefined
  }
}
