import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { type Bill, bills } from '../bills/bills'
import { openBills } from '../figures/dues'
import { owedBy } from '../figures/figures'
import { contacts } from '../parties'
import { preferencesOf } from '../preferences'

/** What a customer still owes from before a bill, where the shop prints it; null where there is nothing. */
export function oldBalanceOf(shop: Shop, bill: Saved<Bill>): number | null {
  if (preferencesOf(shop).tradePrefs?.['print.balance'] !== true) return null
  const customer = contacts(shop).find(bill.contactId)
  // Who gives no name owes for strangers.
  if (!customer) return null
  const { displayName: name, gstin = null } = customer
  if (isWalkInParty({ name, gstin })) return null
  const isEarlier = (id: string) =>
    id !== bill.id && Date.parse(bills(shop).get(id).invoiceDate) < Date.parse(bill.invoiceDate)
  const onBills = openBills(shop, customer.id)
    .filter(({ id }) => isEarlier(id))
    .reduce((sum, { balanceDuePaise }) => sum + balanceDuePaise, 0)
  return onBills + Math.max(0, owedBy(shop, customer.id).openingPaise) || null
}
