import { type StockRule, stockRuleFor } from '#/masters/stock/rules/stockRule'
import type { Shop } from '../../frame/shop'
import { businessOf } from '../business/business'
import type { Product } from '../items/items'
import { isModuleOn } from '../settings/modules'
import { preferencesOf } from '../settings/preferences'

/**
 * What happens when more of an item is sold than there is, as the phone has told it. Nobody can put goods into a stock
 * that is not kept.
 */
export function stockRules(shop: Shop): (item: Product) => StockRule {
  if (!isModuleOn(shop, 'inventory')) return () => 'ALLOW'
  const { negativeStockPolicy: shopRule } = preferencesOf(shop)
  const { industryType: trade } = businessOf(shop)
  return ({ negativeStockPolicy: itemRule, tracksSerials }) =>
    stockRuleFor({ itemRule, shopRule, trade, tracksSerials })
}
