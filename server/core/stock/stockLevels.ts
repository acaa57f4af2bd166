import type { Records } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { stockedItems } from '../items/items'
import { unexpired } from './expiryDesk'
import { signedMillis } from './stock'

interface StockLevels {
  reorderLevel: string | null
  overstockLevel: string | null
  /** How many the distributor sells together. */
  packSize?: string | null
  /** Of an article: how its level falls to its sizes. */
  sizeCurve?: string | null
}

/** By the items' ids. */
export const levelsOf = (shop: Shop): Records<StockLevels> =>
  shop.records<StockLevels>('stockLevels')

/**
 * Tells which items have fallen below the level at which the shop orders them.
 * @param known the stock that is meant; else what can still be sold
 */
export function lowStock(
  shop: Shop,
  known?: ReadonlyMap<string, number>,
): (item: { id: string }) => boolean {
  const levels = new Map(
    levelsOf(shop)
      .list()
      .flatMap(({ id, reorderLevel }) => (reorderLevel ? [[id, reorderLevel]] : [])),
  )
  const stock = levels.size > 0 ? (known ?? unexpired(shop)) : new Map<string, number>()
  return ({ id }) => {
    const level = levels.get(id)
    return level !== undefined && (stock.get(id) ?? 0) < (signedMillis(level) ?? 0)
  }
}

export const lowStockCount = (shop: Shop): number =>
  stockedItems(shop).filter(lowStock(shop)).length
