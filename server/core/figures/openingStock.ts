import type { Shop } from '../../frame/shop'
import { before } from '../books/balances'
import type { Days } from '../books/voucher'
import { costsOf, type CostOf, stockBroughtIn, stockOn } from './costs'

/** What the shop has, less what it still has to buy of what it sold: that has cost something, too. */
export function stockLess(shop: Shop, day: string, costOf: CostOf): number {
  const { heldPaise, soldAheadPaise } = stockOn(shop, day, costOf)
  return heldPaise - soldAheadPaise
}

/** What lay there when some days began, and what the owner has put on the shelves since. It is his. */
export const openingStockOf = (shop: Shop, days: Days, costOf: CostOf = costsOf(shop)): number =>
  stockLess(shop, before(days).to, costOf) + stockBroughtIn(shop, days, costOf)
