import { indiaDay } from '#/billing/indiaDay'
import type { Shop } from '../../frame/shop'
import type { StockMove } from '../stock/stock'
import { lastCounts } from './counts'
import { differencesOf } from './differences'

type Goods = Pick<StockMove, 'productId' | 'batchNo' | 'millis'>

interface Arrival {
  goods: readonly Goods[]
  /** Of the supplier's bill. */
  day: string
  /** Where the goods come in, once somebody has said it. */
  godownId?: string | null
}

/** What comes of each item in all: free pieces have a line of their own. No sheet has a batch that was not taken in yet. */
function arriving(goods: readonly Goods[]): ReadonlyMap<string, number> {
  const sums = new Map<string, number>()
  for (const { productId, batchNo, millis } of goods) {
    if (!batchNo) sums.set(productId, (sums.get(productId) ?? 0) + millis)
  }
  return sums
}

/**
 * Goods may be counted before somebody takes in their supplier's bill: then a count has found them, or most of them, beyond
 * what the books knew of. What lay there before the books did, or came without a bill, looks the same. So this only tells
 * where to ask, and whoever takes the goods in says whether they were there.
 * Gives the moment before the count by item, so that the count corrects itself, and nothing is there twice.
 */
export function countedBefore(
  shop: Shop,
  { goods, day, godownId }: Arrival,
): ReadonlyMap<string, string> {
  const made = lastCounts(shop).filter(
    (count) => !count.godownId || godownId === undefined || count.godownId === godownId,
  )
  const momentOf = (productId: string, millis: number): string | undefined => {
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
      const more = differencesOf(shop, asked).get(productId)?.millis ?? 0
      if (more * 2 > millis) return new Date(Date.parse(line.countedAt) - 1).toISOString()
    }
    return undefined
  }
  return new Map(
    [...arriving(goods)].flatMap(([productId, millis]) => {
      const moment = momentOf(productId, millis)
      return moment ? [[productId, moment]] : []
    }),
  )
}
