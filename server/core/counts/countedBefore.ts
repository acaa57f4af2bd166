import { indiaDay } from '#/billing/indiaDay'
import type { Shop } from '../../frame/shop'
import type { StockMove } from '../stock/stock'
import { lastCounts } from './counts'
import { differencesOf } from './differences'

interface Arrival {
  /** Of the supplier's bill. */
  day: string
  /** Where the goods come in, once somebody has said it. */
  godownId?: string | null
}

type Goods = Pick<StockMove, 'productId' | 'batchNo' | 'millis'>

/**
 * Goods may be counted before somebody takes in their supplier's bill: then a count has found them, or most of them, beyond
 * what the books knew of. What lay there before the books did, or came without a bill, looks the same. So this only tells
 * where to ask, and whoever takes the goods in says whether they were there.
 * Gives the moment before the count, so that it corrects itself, and nothing is there twice.
 */
export function countedBefore(shop: Shop, { day, godownId }: Arrival) {
  const made = lastCounts(shop).filter(
    (count) => !count.godownId || godownId === undefined || count.godownId === godownId,
  )
  const taken = new Map<string, number>()
  return ({ productId, batchNo, millis }: Goods): string | undefined => {
    // No sheet has a batch that was not taken in yet.
    if (batchNo) return undefined
    const before = taken.get(productId) ?? 0
    // What an earlier count had found was in the books by the next one.
    const found = made
      .flatMap((count) => {
        const line = count.counted[productId]
        return line && !count.skipped?.includes(productId) ? { count, line } : []
      })
      .toSorted((a, b) => b.line.countedAt.localeCompare(a.line.countedAt))
    for (const [at, { count, line }] of found.entries()) {
      // Somebody has begun a count long ago, and forgot it: a later one knows better.
      const isForgotten =
        count.status === 'OPEN' && found.slice(0, at).some((one) => one.count.status === 'POSTED')
      if (isForgotten || indiaDay(line.countedAt) < day) continue
      const asked = { ...count, counted: { [productId]: line } }
      const more = (differencesOf(shop, asked).get(productId)?.millis ?? 0) - before
      if (more * 2 <= millis) continue
      taken.set(productId, before + millis)
      return new Date(Date.parse(line.countedAt) - 1).toISOString()
    }
    return undefined
  }
}
