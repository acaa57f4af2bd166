import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { cameBy, transfers } from '../stock/godowns'
import { signedMillis } from '../stock/stock'
import type { StockCount } from './counts'
import { differencesOf } from './differences'

/**
 * Whoever carries a load over may mark it as received only after its goods were counted, or forget it. Where the count has
 * found most of them beyond what the books had there, they had come by then: else they would be there twice.
 */
export function loadsCounted(shop: Shop, count: Saved<StockCount>): void {
  const { godownId, counted } = count
  if (!godownId) return
  for (const load of transfers(shop).list({ where: { toGodownId: godownId } })) {
    for (const line of load.lines) {
      const { productId, quantity } = line
      const own = counted[productId]
      const wasOnTheRoad =
        own &&
        load.status !== 'CANCELLED' &&
        load.dispatchedAt < own.countedAt &&
        (load.status === 'IN_TRANSIT' || load.updatedAt > own.countedAt)
      if (!wasOnTheRoad) continue
      const asked = { ...count, counted: { [productId]: own } }
      const more = differencesOf(shop, asked).get(productId)?.millis ?? 0
      if (more * 2 > (signedMillis(quantity) ?? 0)) cameBy(shop, load, line, own.countedAt)
    }
  }
}
