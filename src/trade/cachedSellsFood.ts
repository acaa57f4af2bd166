import { FOOD_TRADES } from '../billing/fssai'
import { prefOn } from './rules/prefOn'
import { profileFor } from './rules/profileFor'
import { cachedTradePrefs } from './tradePrefs'
import { currentSections } from './useSections'

/** Whether the shop sells food: its trade does, or its owner says so. */
export const cachedSellsFood = async (trade: string | null | undefined): Promise<boolean> =>
  FOOD_TRADES.includes(trade ?? '') ||
  prefOn(profileFor(trade, currentSections()), await cachedTradePrefs(), 'shop.sellsFood')
