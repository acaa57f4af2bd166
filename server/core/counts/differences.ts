import { sumOf } from '#/billing/sumOf'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { yetToLeave } from '../delivery/yetToLeave'
import { placesOf } from '../stock/godowns'
import { batchesOf } from '../stock/pieces'
import { onHandAt, signedMillis } from '../stock/stock'
import type { StockCount } from './counts'

export interface Difference {
  productId: string
  batchId: string | null
  /** What should have been on the shelf when it was counted, in thousandths. */
  held: number
  /** What the books had beyond that: it was at the homes, and not billed yet. */
  away: number
  /** Above zero when there was more. */
  millis: number
}

interface Found {
  productId: string
  at: string
  millis: number
  inBooks: number
}

/**
 * What is at the homes, by item, where the shelf lacks most of it. Else it has left the books already: somebody has
 * billed the homes by hand, or sold it at the till.
 */
function atHomes(shop: Shop, godownId: string | null, lines: readonly Found[]) {
  const leavesLater = yetToLeave(shop, godownId)
  return new Map(
    [...Map.groupBy(lines, ({ productId }) => productId)].map(([productId, own]) => {
      const left = leavesLater(productId, Date.parse(own[0]!.at))
      const lacking = sumOf(own, ({ inBooks, millis }) => inBooks - millis)
      return [productId, lacking * 2 > left ? left : 0]
    }),
  )
}

/**
 * What was counted against what there was at that moment, before the count itself corrected it. It is worked out
 * anew each time: a till that had no connection tells later what it sold before the count.
 */
export function differencesOf(
  shop: Shop,
  { id, counted, godownId = null, status, knowsHomes = status === 'OPEN' }: Saved<StockCount>,
): ReadonlyMap<string, Difference> {
  const lines = Object.entries(counted).map(([key, { countedQty, countedAt: at }]) => {
    const [productId = '', batchId = null] = key.split('|')
    return { key, productId, batchId, at, millis: signedMillis(countedQty) ?? 0 }
  })
  const batches = new Set(lines.flatMap(({ batchId }) => batchId ?? []))
  const whole = lines.filter(({ batchId }) => !batchId && !godownId)
  const stock = onHandAt(shop, whole, id)
  const heldOf = ({ key, productId, batchId, at }: (typeof lines)[number]): number => {
    if (batchId) {
      const batch = batchesOf(shop, productId, id, at, batches).find(
        (one) => one.batchId === batchId,
      )
      return signedMillis(batch?.quantityInStock ?? '') ?? 0
    }
    if (godownId) return placesOf(shop, productId, at, id).get(productId)?.get(godownId) ?? 0
    return stock.get(key) ?? 0
  }
  const found = lines.map((line) => ({ ...line, inBooks: heldOf(line) }))
  const away = knowsHomes ? atHomes(shop, godownId, found) : new Map<string, number>()
  const differences = found.map((line): [string, Difference] => {
    const { key, productId, batchId, inBooks, millis } = line
    const left = away.get(productId) ?? 0
    // Nobody knows of which batches that was: of those that lack some.
    const part = batchId ? Math.min(left, Math.max(0, inBooks - millis)) : left
    away.set(productId, left - part)
    const held = inBooks - part
    return [key, { productId, batchId, held, away: part, millis: millis - held }]
  })
  // What one batch has more is in another one less, which must not fall below zero on the way.
  return new Map(differences.toSorted(([, a], [, b]) => b.millis - a.millis))
}
