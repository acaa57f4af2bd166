import type { Records } from '../frame/records'
import type { Shop } from '../frame/shop'
import { stockedItems } from './items'
import { onHand, signedMillis } from './stock'

interface StockLevels {
  reorderLevel: string | null
  overstockLevel: string | null
}

/** By the items' ids. */
export const levelsOf = (shop: Shop): Records<StockLevels> =>
  shop.records<StockLevels>('stockLevels')

/** How many items have fallen below the level at which the shop orders them. */
export function lowStockCount(shop: Shop): number {
  const stock = onHand(shop)
  const levels = new Map(
    levelsOf(shop)
      .list()
      .map(({ id, reorderLevel }) => [id, reorderLevel]),
  )
  return stockedItems(shop).filter(({ id }) => {
    const level = levels.get(id)
    return level && (stock.get(id) ?? 0) < (signedMillis(level) ?? 0)
  }).length
}
