import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { type Product, products } from '../items/items'
import { isModuleOn } from '../settings/modules'
import { unexpired } from './expiryDesk'
import { canRunOut, everCameIn } from './stockList'
import { stockRules } from './stockRules'

/**
 * How much of an item somebody can still have. Null where nobody knows, as in a shop that counts no stock and sells a
 * book all the same, and for what never ends, such as a haircut.
 */
export function leftOnShelf(shop: Shop): (item: Saved<Product>) => number | null {
  if (!isModuleOn(shop, 'inventory')) return () => null
  const [stock, ruleOf, runsOut] = [unexpired(shop), stockRules(shop), canRunOut(shop)]
  return (item) => {
    if (!runsOut(item)) return null
    const left = stock.get(item.id) ?? 0
    if (left > 0) return left
    // More were sold than were ever typed in: that tells nothing of the shelf.
    const isKnown = ruleOf(item) === 'BLOCK' || (left === 0 && everCameIn(shop, item.id))
    return isKnown ? 0 : null
  }
}

export function isStillThere(shop: Shop): (item: Saved<Product>) => boolean {
  const leftOf = leftOnShelf(shop)
  return (item) => {
    // What comes in sizes lies on the shelf as those.
    const sizes = products(shop).list({ where: { parentProductId: item.id, isActive: true } })
    return (sizes.length > 0 ? sizes : [item]).some((one) => leftOf(one) !== 0)
  }
}
