import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import { sumOf } from '#/billing/sumOf'
import { millisToQtyString } from '#/billing/units'
import { productOfKey } from '#/masters/stock/rules/countSheets'
import type { Shop } from '../../frame/shop'
import { signedMillis, type StockMove } from '../stock/stock'
import { counts, lastCounts, type StockCount } from './counts'
import { differencesOf } from './differences'

type Goods = Pick<StockMove, 'productId' | 'millis'>

interface Arrival {
  goods: readonly Goods[]
  /** Of the supplier's bill. */
  day: string
  /** Where somebody says that the goods come in. */
  godownId?: string | null
}

interface Found {
  countId: string
  /** The moment before it. */
  at: string
  /** The godown that was counted, and where they lay by then; null for the whole shop. */
  godownId: string | null
}

type Counted = StockCount['counted']

/** What a count has said of each item: of all of it, or of its batches. */
function countedIn({ counted, skipped = [] }: StockCount): (productId: string) => Counted {
  const left = new Set(skipped)
  const lines = Map.groupBy(
    Object.entries(counted).filter(([key]) => !left.has(key)),
    ([key]) => productOfKey(key),
  )
  return (productId) => {
    const own = lines.get(productId) ?? []
    const batches = own.filter(([key]) => key !== productId)
    return Object.fromEntries(batches.length > 0 ? batches : own)
  }
}

type Place = string | null | undefined

/** Younger than that, the goods of a bill may not have come by then. */
const DAYS_ON_THE_WAY = 3

/** Without a godown all of the shop is meant. */
const areApart = (one: Place, other: Place): boolean => Boolean(one && other && one !== other)

/** What comes of each item in all: free pieces have a line of their own. */
function arriving(goods: readonly Goods[]): ReadonlyMap<string, number> {
  const sums = new Map<string, number>()
  for (const { productId, millis } of goods) {
    sums.set(productId, (sums.get(productId) ?? 0) + millis)
  }
  return sums
}

/**
 * Goods may be counted before somebody takes in their supplier's bill: then a count has found them, or most of them, beyond
 * what the books knew of. What lay there before the books did, or came without a bill, looks the same. So this only tells
 * where to ask, and whoever takes the goods in says whether they were there. A bill that is much older than the count is
 * asked about, too: its goods had most likely come, and were counted with the others. Of an empty shelf nobody is asked:
 * goods that were still on their way would leave the stock at once.
 * Gives the count by item. Dated before it, the goods let it correct itself, and nothing is there twice.
 */
export function countedBefore(
  shop: Shop,
  { goods, day, godownId }: Arrival,
): ReadonlyMap<string, Found> {
  const made = lastCounts(shop).map((count) => ({ count, countedOf: countedIn(count) }))
  const foundBy = (productId: string, millis: number): Found | undefined => {
    // What an earlier count had found was in the books by the next one.
    const found = made
      .flatMap(({ count, countedOf }) => {
        const counted = countedOf(productId)
        const [at] = Object.values(counted)
          .map(({ countedAt }) => countedAt)
          .toSorted()
        return at ? { count, counted, at } : []
      })
      // Two godowns may each have found such goods.
      .toSorted(
        (a, b) =>
          +areApart(a.count.godownId, godownId) - +areApart(b.count.godownId, godownId) ||
          b.at.localeCompare(a.at),
      )
    let late: Found | undefined
    for (const { count, counted, at } of found) {
      // Somebody has begun a count long ago, and forgot it: a later one knows better.
      const isForgotten =
        count.status === 'OPEN' &&
        found.some(
          (one) =>
            one.count.status === 'POSTED' &&
            one.at > at &&
            !areApart(one.count.godownId, count.godownId),
        )
      if (isForgotten || indiaDay(at) < day) continue
      const differences = [...differencesOf(shop, { ...count, counted }).values()]
      const more = sumOf(differences, (one) => one.millis)
      const before = new Date(Date.parse(at) - 1).toISOString()
      const one = { countId: count.id, at: before, godownId: count.godownId ?? null }
      if (more * 2 > millis) return one
      const isLongAgo = (addDays(day, DAYS_ON_THE_WAY) ?? day) <= indiaDay(at)
      // Who counted the store has seen nothing of what lies in the shop, and a sheet of batches nothing of a new one.
      const isSeen = !areApart(count.godownId, godownId) && productId in counted
      const there = sumOf(differences, (one) => one.held + one.millis)
      // Some may have been sold without a bill since they came.
      const hasRoom = there >= millis || more > 0
      if (isLongAgo && isSeen && hasRoom) late ??= one
    }
    return late
  }
  return new Map(
    [...arriving(goods)].flatMap(([productId, millis]) => {
      const found = millis > 0 && foundBy(productId, millis)
      return found ? [[productId, found]] : []
    }),
  )
}

interface OfBatches {
  millis: number
  /** The batches that it may be of, as far as there were any. */
  own: readonly (string | null)[]
}

/**
 * No sheet has a line for a batch that is not in the books: its packs were typed with those of another one. From now on
 * they are of their own.
 * @param goods all that comes of the item, before it is in the books
 */
export function countApart(
  shop: Shop,
  countId: string,
  productId: string,
  goods: readonly OfBatches[],
): void {
  const count = counts(shop).get(countId)
  const counted = countedIn(count)(productId)
  const lines = [...differencesOf(shop, { ...count, counted })]
  // What the books are about to have more of, by the line of the sheet that it should have been typed in.
  const due = new Map<string | undefined, number>()
  for (const { millis, own } of goods) {
    const [key] = lines.find(([, { batchId }]) => !batchId || own.includes(batchId)) ?? []
    due.set(key, (due.get(key) ?? 0) + millis)
  }
  const spare = new Map(lines.map(([key, { millis }]) => [key, millis - (due.get(key) ?? 0)]))
  const apart: Counted = {}
  const add = (key: string, part: number) => {
    const line = apart[key] ?? counted[key]!
    const countedQty = millisToQtyString((signedMillis(line.countedQty) ?? 0) + part)
    apart[key] = { ...line, countedQty }
  }
  for (const [key, millis] of due) {
    let short = key ? Math.min(millis, -(spare.get(key) ?? 0)) : millis
    for (const [other, more] of spare) {
      const part = Math.min(short, more)
      if (part <= 0) continue
      short -= part
      spare.set(other, more - part)
      add(other, -part)
      if (key) add(key, part)
    }
  }
  if (Object.keys(apart).length > 0) {
    counts(shop).change(countId, { counted: { ...count.counted, ...apart } })
  }
}
