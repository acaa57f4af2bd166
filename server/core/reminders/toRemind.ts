import type { Shop } from '../../frame/shop'
import { longestLateFirst, type OpenBill } from '../figures/dues'
import { type OwedInAll, owedInAll, owedOn } from '../figures/owedInAll'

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

/** What customers are reminded of, whichever way: all that they owe, but for what others are to pay. */
export function toRemind(shop: Shop, contactId?: string): OwedInAll[] {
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
