import { isJewelItem } from '#/trade/rules/jewels/jewelLine'
import type { Shop } from '../../frame/shop'
import { preferencesOf } from '../settings/preferences'
import type { Product } from './items'

type Priced = Partial<Pick<Product, 'priceIncludesTax' | 'tradeFields'>>

/** Tells whether GST is in an item's own price: as the item says, else as the shop's prices are. */
export function gstInPrice(shop: Shop): (item: Priced | null | undefined) => boolean {
  const usual = preferencesOf(shop).priceIncludesTaxDefault === true
  // The price of an ornament is always without it.
  return (item) => (isJewelItem(item?.tradeFields) ? false : (item?.priceIncludesTax ?? usual))
}
