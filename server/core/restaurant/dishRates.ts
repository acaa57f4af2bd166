import { restaurantRateBps } from '#/desks/restaurant/rules/restaurantRate'
import type { Shop } from '../../frame/shop'
import type { Business } from '../business/business'
import { products } from '../items/items'

/** Food that is served or brought; a bed for the night is another service. */
const SERVED = /^9963(?!1)/

/**
 * The rate belongs to the restaurant, and not to a dish: whoever begins to take credit on purchases bills all meals at
 * the higher one, and at the lower one whoever gives it up.
 */
export function dishesFollow(shop: Shop, before: Business, after: Business): void {
  const [rate, next] = [before, after].map(({ itcScheme }) => restaurantRateBps(itcScheme))
  if (after.industryType !== 'restaurant' || rate === next) return
  for (const { id, hsnCode, defaultGstRateBps } of products(shop).list()) {
    if (SERVED.test(hsnCode ?? '') && defaultGstRateBps === rate) {
      products(shop).change(id, { defaultGstRateBps: next })
    }
  }
}
