import type { Shop } from '../../frame/shop'
import { openPurchases } from './bills'
import { claimsOf } from './credit'

/**
 * Whether the GST on goods that a shop had on a day was claimed: by the last bill that had brought them. Those without
 * a bill count where the shop takes credit at all.
 */
export function creditOnGoods(shop: Shop): (productId: string, day: string) => boolean {
  const claimOf = claimsOf(shop)
  const brought = openPurchases(shop).filter(({ receivedAt }) => receivedAt)
  const bills = new Map<string, { day: string; isClaimed: boolean }[]>()
  for (const bill of brought) {
    const isClaimed = claimOf(bill) === null
    for (const { productId, taxPaise } of bill.lines) {
      if (!productId) continue
      const own = bills.get(productId) ?? []
      own.push({ day: bill.billDate, isClaimed: isClaimed && taxPaise > 0 })
      bills.set(productId, own)
    }
  }
  const takesCredit = (day: string): boolean =>
    claimOf({
      billDate: day,
      createdAt: day,
      vendorGstin: null,
      reverseCharge: true,
      itcDecision: null,
      itcBlockedClause: null,
    }) === null
  return (productId, day) =>
    bills.get(productId)?.find((bill) => bill.day <= day)?.isClaimed ?? takesCredit(day)
}
