import type { Shop } from '../../frame/shop'
import { type OwedInAll, owedInAll } from '../figures/owedInAll'
import { heldByParty } from '../held/heldMoney'
import { inPurses } from '../orders/moneyForBills'

/** Whether a customer's wallet pays all that they owe. */
export const isInWallet = (shop: Shop, contactId: string): boolean =>
  owedInAll(shop, contactId).length > 0 && toRemind(shop, contactId).length === 0

/**
 * What customers are reminded of, whichever way. Whose wallet pays all of it is asked for nothing: somebody in the shop
 * has only to press for it.
 */
export function toRemind(shop: Shop, contactId?: string): OwedInAll[] {
  const held = heldByParty(shop.whole)
  return owedInAll(shop, contactId).filter(
    (one) => !held.get(one.contactId) || inPurses(shop, one.bills) < one.owedPaise,
  )
}
