import type { Shop } from '../../frame/shop'
import { bills } from '../bills/bills'
import { fitsOn } from '../bills/fitsOn'
import { allocate } from '../payments/apply'
import { payments } from '../payments/payments'

/** Pays an issued bill with money that was taken before there was one, as far as both go. */
export function payFrom(shop: Shop, invoiceId: string, paymentIds: readonly string[]): void {
  for (const id of paymentIds) {
    const { unappliedAmountPaise, status } = payments(shop).get(id)
    const amountPaise = Math.min(unappliedAmountPaise, fitsOn(bills(shop).get(invoiceId)))
    if (amountPaise > 0 && status !== 'CANCELLED') {
      allocate(shop, id, [{ invoiceId, amountPaise }])
    }
  }
}
