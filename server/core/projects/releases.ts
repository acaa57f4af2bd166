import type { Records } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { payments } from '../payments/payments'

/** A numbered note of retention that came back: the payment says how much, and against which bills. */
export interface Release {
  projectId: string
  number: string
  paymentId: string
}

export const releases = (shop: Shop): Records<Release> =>
  shop.records<Release>('retentionRelease', 'Release note')

/** What of their retention bills have had back by such notes, by the id of the bill. */
export function releasedOn(shop: Shop, projectId: string): ReadonlyMap<string, number> {
  const paise = new Map<string, number>()
  for (const { paymentId } of releases(shop).list({ where: { projectId } })) {
    for (const { invoiceId, amountPaise } of payments(shop.whole).get(paymentId).allocations) {
      paise.set(invoiceId, (paise.get(invoiceId) ?? 0) + amountPaise)
    }
  }
  return paise
}
