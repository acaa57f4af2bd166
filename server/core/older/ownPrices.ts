import type { Database } from '../../frame/database'
import { Shop } from '../../frame/shop'
import type { LineInput } from '../bills/input'
import { leftToItems } from '../bills/makeDraft'
import { plans } from '../orders/plans'
import { orders } from '../orders/salesOrders'

/** A line that said nothing had its GST on top. */
const asPriced = (line: LineInput): LineInput =>
  line.unitPricePaise == null ? line : { ...line, priceIncludesTax: line.priceIncludesTax ?? false }

/**
 * Orders and plans once kept whether GST was in the price of an item on the day on which they were written, beside the
 * price of the day on which they were billed.
 */
export function leavePricesToItems(db: Database): void {
  const shops = db.rows<{ id: string }>("SELECT id FROM records WHERE kind = 'business'")
  for (const { id: shopId } of shops) {
    const shop = new Shop(db, shopId)
    const left = (lines: readonly LineInput[]) => leftToItems(shop, lines.map(asPriced))
    for (const { id, lines } of orders(shop).list({ where: { status: 'draft' } })) {
      orders(shop).change(id, { lines: left(lines) })
    }
    for (const { id, invoiceTemplate } of plans(shop).list()) {
      const lines = left(invoiceTemplate.lines)
      plans(shop).change(id, { invoiceTemplate: { ...invoiceTemplate, lines } })
    }
  }
}
