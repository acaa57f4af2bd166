import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { placesOf } from '../stock/godowns'
import { batchesOf } from '../stock/pieces'
import { onHandAt, signedMillis } from '../stock/stock'
import type { StockCount } from './counts'

export interface Difference {
  productId: string
  batchId: string | null
  /** What the shop had of it when it was counted, in thousandths. */
  held: number
  /** Above zero when there was more. */
  millis: number
}

/**
 * What was counted against what there was at that moment, before the count itself corrected it. It is worked out
 * anew each time: a till that had no connection tells later what it sold before the count.
 */
export function differencesOf(
  shop: Shop,
  { id, counted, godownId = null }: Saved<StockCount>,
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
  const differences = lines.map((line): [string, Difference] => {
    const { key, productId, batchId } = line
    const held = heldOf(line)
    return [key, { productId, batchId, held, millis: line.millis - held }]
  })
  // What one batch has more is in another one less, which must not fall below zero on the way.
  return new Map(differences.toSorted(([, a], [, b]) => b.millis - a.millis))
}
