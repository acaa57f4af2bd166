import { defaultSections } from '#/trade/rules/tradeSections'
import { type TradeView, tradeView } from '#/trade/rules/tradeView'
import type { Shop } from '../../frame/shop'
import { businessOf } from '../business/business'
import { preferencesOf } from './preferences'

/** The shop's trade with its switches as the settings show them: one that nobody has touched is as the trade has it. */
export function tradeViewOf(shop: Shop): TradeView {
  const { industryType, tradeSections } = businessOf(shop)
  // As on its phones: a shop that never chose has what its trade starts with.
  const sections = tradeSections?.length ? tradeSections : defaultSections(industryType)
  return tradeView(industryType, sections, preferencesOf(shop).tradePrefs ?? {})
}
