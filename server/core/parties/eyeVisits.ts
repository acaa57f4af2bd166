/*
 * Declares the record of an eye test and opens the shop's collection of them.
 */
import type { Shop } from '../../frame/shop'

export interface EyeVisit {
  customerId: string
  visitedOn: string
  testedBy: string | null
  rx: Record<string, string | number>
  invoiceId: string | null
}

export const eyeVisits = (shop: Shop) => shop.records<EyeVisit>('eyeVisit', 'Eye-test visit')
