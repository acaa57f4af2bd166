import { restaurantRateBps } from '#/desks/restaurant/rules/restaurantRate'
import type { Shop } from '../../frame/shop'
import { type Business, businessOf } from '../business/business'
import { products } from '../items/items'

/** Food that is served or brought; a bed for the night is another service. */
export const SERVED = /^9963(?!1)/

/**
 * The rates at which a restaurant bills what it serves under a code, that of today first; none for anything else. The
 * rate book has only the lower one, which most of them bear.
 */
export function mealRates(shop: Shop, code: string): number[] {
  const { industryType, itcScheme, formerSchemes = [] } = businessOf(shop)
  if (industryType !== 'restaurant' || !SERVED.test(code)) return []
  const schemes = [itcScheme, ...formerSchemes.map((former) => former.itcScheme)]
  return [...new Set(schemes.map((scheme) => restaurantRateBps(scheme)))]
}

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
