import type { Shop } from '../../frame/shop'
import { soldLines } from '../books/books'
import type { Days, Sold } from '../books/voucher'
import { businessOf } from '../business/business'

/**
 * What was sold or came back on some days, as far as returns tell of it. What a shop sold before it was registered is
 * none of the tax office's, and neither is what comes back of it later: it would stand below zero.
 */
export function* returnLines(shop: Shop, days: Days): Generator<Sold> {
  const { gstRegisteredOn } = businessOf(shop)
  for (const line of soldLines(shop, days)) {
    const { taxStays, withoutGstOn } = line
    const isBefore = withoutGstOn && gstRegisteredOn && withoutGstOn < gstRegisteredOn
    if (!taxStays && !isBefore) yield line
  }
}
