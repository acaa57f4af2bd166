import type { Shop } from '../../frame/shop'
import type { LineInput } from '../bills/input'
import { plans as feePlans } from '../memberships/plans'
import { plans } from '../orders/plans'
import { orders } from '../orders/salesOrders'
import { quotations } from '../quotations/quotations'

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
