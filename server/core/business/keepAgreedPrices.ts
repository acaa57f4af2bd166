import { timesOver } from '#/billing/rounding'
import type { Shop } from '../../frame/shop'
import type { LineInput } from '../bills/input'
import { gstInPrice } from '../items/gstInPrice'
import { products, services } from '../items/items'
import { plans as feePlans } from '../memberships/plans'
import { plans } from '../orders/plans'
import { orders } from '../orders/salesOrders'
import { type ListedPrice, listedPrices } from '../prices/priceLists'
import { quotations } from '../quotations/quotations'
import { rateOfItem } from '../rates/itemRate'

/** An item's own price is left to the item, which knows by itself what it means. */
const withGstInside = (lines: readonly LineInput[]): LineInput[] =>
  lines.map((line) => (line.unitPricePaise == null ? line : { ...line, priceIncludesTax: true }))

/**
 * For the day on which GST begins, where it comes out of the prices that customers pay: what was agreed on before, such
 * as a monthly rent, is one of them.
 */
export function keepAgreedPrices(shop: Shop): void {
  for (const { id } of feePlans(shop).list()) feePlans(shop).change(id, { priceIncludesTax: true })
  for (const { id, invoiceTemplate } of plans(shop).list()) {
    const lines = withGstInside(invoiceTemplate.lines)
    plans(shop).change(id, { invoiceTemplate: { ...invoiceTemplate, lines } })
  }
  for (const { id, lines } of orders(shop).list({ where: { status: 'draft' } })) {
    orders(shop).change(id, { lines: withGstInside(lines) })
  }
  for (const { id, sent, lines } of quotations(shop).list()) {
    quotations(shop).change(id, {
      sent: { ...sent, lines: withGstInside(sent.lines) },
      // Phones show these, and send them back with whatever is changed.
      lines: lines.map((line) => ({
        ...line,
        priceIncludesTax: true,
        inclusivePricePaise: line.unitPricePaise,
      })),
    })
  }
}

/** The GST and the cess in a listed price that customers pay, in basis points. */
function taxInside(shop: Shop, { productId, serviceItemId, pricePaise }: ListedPrice): number {
  const item = productId ? products(shop).find(productId) : null
  if (item) {
    return gstInPrice(shop)(item)
      ? rateOfItem(item, pricePaise, 1000, true) + (item.defaultCessBps ?? 0)
      : 0
  }
  const service = serviceItemId ? services(shop).find(serviceItemId) : null
  return service?.isGstExempt ? 0 : (service?.defaultGstRateBps ?? 0)
}

/**
 * Price lists hold prices before GST, which nobody told from others until it began. To be called once: the second
 * time they would be too low.
 */
export function keepListedPrices(shop: Shop): void {
  for (const price of listedPrices(shop).list()) {
    const rateBps = taxInside(shop, price)
    if (rateBps === 0) continue
    const pricePaise = timesOver(price.pricePaise, 10_000, 10_000 + rateBps)
    listedPrices(shop).change(price.id, { pricePaise })
  }
}
