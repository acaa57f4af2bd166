/*
 * Writes the remarks that go with a new sale price or MRP: that buyers would pay more than the
 * MRP, and that packs with a price of their own do not follow. It expects the item as it would be
 * after the edit.
 */
import { indiaDay } from '#/billing/indiaDay'
import { timesOver } from '#/billing/rounding'
import { registrationOn } from '#/billing/sellerProfile'
import { formatPaise } from '#/billing/units'
import { TAXED_REGISTRATIONS } from '#server/core/bills/price'
import { businessOf } from '#server/core/business/business'
import { gstInPrice } from '#server/core/items/gstInPrice'
import type { Product } from '#server/core/items/items'
import { rateOfItem } from '#server/core/rates/itemRate'
import type { Shop } from '#server/frame/shop'

/** What a buyer pays for one, with the GST that this shop adds. */
function paidPaise(shop: Shop, item: Product, pricePaise: number): number {
  // Where the price holds the GST already, adding it again would raise a false alarm about the
  // MRP.
  if (gstInPrice(shop)(item)) return pricePaise
  const { registrationType } = registrationOn(businessOf(shop), indiaDay(shop.db.now()))
  const isTaxed = TAXED_REGISTRATIONS.includes(registrationType ?? '')
  const rateBps = isTaxed ? rateOfItem(item, pricePaise, 1000) : 0
  return pricePaise + timesOver(pricePaise, rateBps, 10_000)
}

/** What a new price brings with it that its row does not show. */
export function priceNotes(shop: Shop, item: Product): string[] {
  const { sellingPricePaise, mrpPaise, unit, unitRates } = item
  // Without a sale price nothing is said, not even about packs.
  if (!sellingPricePaise) return []
  // A pack without a price of its own is left out, and so is an entry for the item's own unit.
  const packs = (unitRates ?? []).filter((pack) => pack.ratePaise && pack.unit !== unit)
  return [
    ...(mrpPaise && paidPaise(shop, item, sellingPricePaise) > mrpPaise
      ? [`Buyers would pay more than the MRP of ${formatPaise(mrpPaise)}.`]
      : []),
    ...packs.map(
      ({ unit: pack, ratePaise }) => `The price of a ${pack} stays ${formatPaise(ratePaise ?? 0)}.`,
    ),
  ]
}
