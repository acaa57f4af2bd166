import type { Shop } from '../../frame/shop'
import { longestLateFirst, type OpenBill } from '../figures/dues'
import { type OwedInAll, owedInAll, owedOn } from '../figures/owedInAll'
import { heldByParty } from '../held/heldMoney'
import { inPurses } from '../orders/moneyForBills'

/** The bills that a finance company still has to pay: their customers have done their part. */
export const financed = (shop: Shop, bills: readonly Pick<OpenBill, 'id'>[]): ReadonlySet<string> =>
  new Set(
    shop.whole
      .rows<{ id: string }>(
        `SELECT id FROM records WHERE business_id = :business AND kind = 'invoice'
           AND id IN (SELECT value FROM json_each(:ids))
           AND trim(json_extract(data, '$.tradeFields.emiFinancer')) <> ''`,
        { ids: JSON.stringify(bills.map(({ id }) => id)) },
      )
      .map(({ id }) => id),
  )

/** All that customers owe, but for what others are to pay. */
export function owedOfOwn(shop: Shop, contactId?: string): OwedInAll[] {
  const owed = owedInAll(shop, contactId)
  const isFinanced = financed(
    shop,
    owed.flatMap(({ bills }) => bills),
  )
  if (isFinanced.size === 0) return owed
  return owed
    .flatMap((one) => {
      const bills = one.bills.filter(({ id }) => !isFinanced.has(id))
      return owedOn(shop, one.contactId, bills, one.openingPaise)
    })
    .toSorted(longestLateFirst)
}

/** Whether a customer's wallet pays all that they owe. */
export const isInWallet = (shop: Shop, contactId: string): boolean =>
  owedOfOwn(shop, contactId).length > 0 && toRemind(shop, contactId).length === 0

/**
 * What customers are reminded of, whichever way. Whose wallet pays all of it is asked for nothing: somebody in the shop
 * has only to press for it.
 */
export function toRemind(shop: Shop, contactId?: string): OwedInAll[] {
  const held = heldByParty(shop.whole)
  return owedOfOwn(shop, contactId).filter(
    (one) => !held.get(one.contactId) || inPurses(shop, one.bills) < one.owedPaise,
  )
}
