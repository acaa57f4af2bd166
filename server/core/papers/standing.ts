import type { Standing } from '#/sell/issued/types'
import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { type Bill, bills } from '../bills/bills'
import { onAccountOf, owedInAll } from '../figures/owedInAll'
import { toPayOn } from '../figures/terms'
import { contacts } from '../parties/parties'
import { tradeViewOf } from '../settings/tradeViewOf'
import { owedForOldItem } from '../registers/oldItems'

/** What a customer still owes from before a bill, where the shop prints it. */
function oldBalanceOf(shop: Shop, bill: Saved<Bill>): number {
  if (!tradeViewOf(shop).prefOn('print.balance')) return 0
  const customer = contacts(shop).find(bill.contactId)
  // Who gives no name owes for strangers.
  if (!customer) return 0
  const { displayName: name, gstin = null } = customer
  if (isWalkInParty({ name, gstin })) return 0
  const isEarlier = (id: string) =>
    id !== bill.id && Date.parse(bills(shop).get(id).invoiceDate) < Date.parse(bill.invoiceDate)
  const [owed] = owedInAll(shop, customer.id)
  if (!owed) return 0
  const earlier = owed.bills.filter(({ id }) => isEarlier(id))
  return earlier.reduce((sum, one) => sum + one.balanceDuePaise, owed.openingPaise)
}

/** Without it nobody sees why a bill asks for less than its total. */
const laterOf = (shop: Shop, bill: Saved<Bill>): number =>
  bill.status === 'ISSUED' ? Math.max(0, bill.balanceDuePaise - toPayOn(shop.whole, bill)) : 0

export const standingOf = (shop: Shop, bill: Saved<Bill>): Standing => ({
  creditedPaise: bill.creditedPaise || undefined,
  debitedPaise: bill.debitedPaise || undefined,
  oldBalancePaise: oldBalanceOf(shop, bill) || undefined,
  onAccountPaise: onAccountOf(shop, bill) || undefined,
  laterPaise: laterOf(shop, bill) || undefined,
  toCustomerPaise: owedForOldItem(shop, bill.id),
})
