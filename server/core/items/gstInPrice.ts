import { isGstInPrice } from '#/trade/rules/jewels/isGstInPrice'
import type { Shop } from '../../frame/shop'
import { preferencesOf } from '../settings/preferences'
import type { Product } from './items'

type Priced = Partial<Pick<Product, 'priceIncludesTax' | 'tradeFields'>>

/** Tells whether GST is in an item's own price, by what the shop has chosen for its prices. */
export function gstInPrice(shop: Shop): (item: Priced | null | undefined) => boolean {
  const usual = preferencesOf(shop).priceIncludesTaxDefault === true
  return (item) => isGstInPrice(item, usual)
}
