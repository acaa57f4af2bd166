import { profileFor } from '#/trade/rules/profileFor'
import type { TradeProfile } from '#/trade/rules/tradeProfile'
import type { Shop } from '../../frame/shop'
import { businessOf } from './business'

/** What a shop of its trade, with its sections, has to fill in and to print. */
export function profileOf(shop: Shop): TradeProfile {
  const { industryType, tradeSections } = businessOf(shop)
  return profileFor(industryType, tradeSections)
}
