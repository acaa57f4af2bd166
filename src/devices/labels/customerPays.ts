import { computeLine } from '#/billing/computeLine'
import type { Product } from '#/store/records/Product'
import { pricingOf } from '#/store/writes/priceDraft'
import { isGstInPrice } from '#/trade/rules/jewels/isGstInPrice'

export interface PricedHow {
  /** Where the item doesn't say it. */
  includesTax: boolean
  withoutGst: boolean
  day: string
  /** In the place of the item's own price. */
  unitPricePaise?: number | undefined
  /** Of that price, where it isn't as with the item's own. */
  priceIncludesTax?: boolean | undefined
}

/** A price on the shelf that the till then adds GST to is no price. */
export function customerPays(product: Product, how: PricedHow, qty = '1'): number | null {
  const priceIncludesTax = how.priceIncludesTax ?? isGstInPrice(product, how.includesTax)
  const { unitPricePaise = null, withoutGst, day } = how
  const line = pricingOf({ product, qty, priceIncludesTax, unitPricePaise }, withoutGst, day)
  // As on a bill within the state, where half of the GST goes to each: to the paisa what the till takes.
  // An item that nobody has priced costs nought here, and "Rs. 0.00" is no price.
  return computeLine({ ...line, evenTax: true }).totalPaise || null
}
