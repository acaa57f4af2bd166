import type { NotTakenIn } from '#/masters/stock/client'
import { purchaseStockQty } from '#/billing/purchaseLine'
import { qtyToMillis } from '#/billing/units'
import type { Shop } from '../../frame/shop'
import { type Days, isWithin } from '../books/voucher'
import { signedQuantity } from '../stock/stock'
import { canTakeIn } from './answers'
import { openPurchases, purchaseBills } from './bills'

/** The bills of some days whose goods the books still count as used up. */
export const billsNotTakenIn = (shop: Shop, days: Days): number =>
  openPurchases(shop).filter((bill) => canTakeIn(bill) && isWithin(bill.billDate, days)).length

export const notTakenInText = (count: number): string =>
  `Purchase bills not taken into stock: ${count}. Until then the profit counts their goods as used up.`

/** Goods that somebody enters by hand today have come with one of the last bills. */
const MOST_BILLS = 50

/** By item, its newest bill whose goods are not in stock yet: entered by hand, they would be in the books twice. */
export function notTakenIn(shop: Shop): NotTakenIn[] {
  const waiting = purchaseBills(shop).list({
    where: { status: 'OPEN', receivedAt: null },
    newestFirst: true,
    limit: MOST_BILLS,
  })
  const found = new Map<string, NotTakenIn>()
  for (const { id: billId, vendorName, billNumber, billDate, lines } of waiting) {
    const millis = new Map<string, number>()
    for (const { productId, quantity, freeQuantity, unitFactor } of lines) {
      if (!productId || found.has(productId)) continue
      const text = purchaseStockQty(quantity, freeQuantity ?? '', unitFactor ?? '1')
      millis.set(productId, (millis.get(productId) ?? 0) + (qtyToMillis(text ?? '') ?? 0))
    }
    for (const [productId, all] of millis) {
      const quantity = signedQuantity(all)
      found.set(productId, { productId, quantity, billId, vendorName, billNumber, billDate })
    }
  }
  return [...found.values()]
}
