import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Product } from './items'
import { slabsOf } from '../rates/rateBook'
import { datedRates, type rateNotices } from '../rates/rateChanges'

/** An item as it is sent: with the rates that the law has for its code, null telling that it has none. */
export const sentProduct = (
  shop: Shop,
  product: Saved<Product>,
  notices?: ReturnType<ReturnType<typeof rateNotices>['list']>,
) => ({
  ...product,
  isGstExempt: product.defaultGstRateBps === 0,
  gstRateSlabs: slabsOf(product.hsnCode),
  gstRateChanges: datedRates(shop, product, notices),
})
