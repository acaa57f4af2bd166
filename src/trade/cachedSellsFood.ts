import { prefOn } from './rules/prefOn'
import { profileFor } from './rules/profileFor'
import { cachedTradePrefs } from './tradePrefs'
import { currentSections } from './useSections'

/** Whether its owner says that the shop sells food; whether its trade does, `fssaiState` knows. */
export const cachedSellsFood = async (trade: string | null | undefined): Promise<boolean> =>
  prefOn(profileFor(trade, currentSections()), await cachedTradePrefs(), 'shop.sellsFood')
