import { indiaDay } from '#/billing/indiaDay'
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
  /** Where the goods come in, once somebody has said it. */
  godownId?: string | null
}

interface Found {
  countId: string
  /** The moment before it. */
  at: string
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
 * where to ask, and whoever takes the goods in says whether they were there.
 * Gives the count by item. Dated before it, the goods let it correct itself, and nothing is there twice.
 */
export function countedBefore(
  shop: Shop,
  { goods, day, godownId }: Arrival,
): ReadonlyMap<string, Found> {
  const made = lastCounts(shop)
    .filter((count) => !count.godownId || godownId === undefined || count.godownId === godownId)
    .map((count) => ({ count, countedOf: countedIn(count) }))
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
      .toSorted((a, b) => b.at.localeCompare(a.at))
    for (const [nth, { count, counted, at }] of found.entries()) {
      // Somebody has begun a count long ago, and forgot it: a later one knows better.
      const isForgotten =
        count.status === 'OPEN' && found.slice(0, nth).some((one) => one.count.status === 'POSTED')
      if (isForgotten || indiaDay(at) < day) continue
      const differences = [...differencesOf(shop, { ...count, counted }).values()]
      const more = sumOf(differences, (one) => one.millis)
      if (more * 2 > millis) {
        return { countId: count.id, at: new Date(Date.parse(at) - 1).toISOString() }
      }
    }
    return undefined
  }
  return new Map(
    [...arriving(goods)].flatMap(([productId, millis]) => {
      const found = foundBy(productId, millis)
      return found ? [[productId, found]] : []
    }),
  )
}

/**
 * No sheet has a line for a batch that is not in the books: its packs were typed with those of another one. From now on
 * they are of their own.
 * @param own the batches that the goods may be of, as far as there were any
 */
export function countApart(
  shop: Shop,
  countId: string,
  { productId, millis }: Goods,
  own: readonly (string | null)[],
): void {
  const count = counts(shop).get(countId)
  const counted = countedIn(count)(productId)
  const lines = [...differencesOf(shop, { ...count, counted })]
  const isOwn = ({ batchId }: { batchId: string | null }) => !batchId || own.includes(batchId)
  const ownLine = lines.find(([, line]) => isOwn(line))
  const typed = millis - Math.max(ownLine?.[1].millis ?? 0, 0)
  let left = typed
  const add = (key: string, part: number) => {
    const line = counted[key]!
    const countedQty = millisToQtyString((signedMillis(line.countedQty) ?? 0) + part)
    counted[key] = { ...line, countedQty }
  }
  for (const [key, line] of lines) {
    const part = isOwn(line) ? 0 : Math.min(left, line.millis)
    if (part <= 0) continue
    left -= part
    add(key, -part)
    if (ownLine) add(ownLine[0], part)
  }
  if (left < typed) counts(shop).change(countId, { counted: { ...count.counted, ...counted } })
}
