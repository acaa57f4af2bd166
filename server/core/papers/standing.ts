import type { ForOlderPhones } from '#/sell/issued/delivery/client'
import type { Standing } from '#/sell/issued/types'
import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import { cameBefore } from '#/sell/issued/rules/cameBefore'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { type Bill, bills } from '../bills/bills'
import { fitsOn } from '../bills/fitsOn'
import { onAccountOf, owedInAll } from '../figures/owedInAll'
import { handedInOn, toPayOn, toPayWithoutAdvance } from '../figures/terms'
import { contacts } from '../parties/parties'
import { tradeViewOf } from '../settings/tradeViewOf'
import { owedForOldItem } from '../registers/oldItems'

/**
 * What a customer still owes from before a bill, where the shop prints it: to all of the shop, also where a salesman
 * prints it who sees only his own. The paper is the customer's, who would pay too little by it.
 */
function oldBalanceOf({ whole: shop }: Shop, bill: Saved<Bill>): number {
  if (!tradeViewOf(shop).prefOn('print.balance')) return 0
  const customer = contacts(shop).find(bill.contactId)
  // Who gives no name owes for strangers.
  if (!customer) return 0
  const { displayName: name, gstin = null } = customer
  if (isWalkInParty({ name, gstin })) return 0
  const placeOf = ({ invoiceDate, invoiceNumber: number }: Bill) => ({
    at: Date.parse(invoiceDate),
    number,
  })
  const isEarlier = (id: string) =>
    id !== bill.id && cameBefore(placeOf(bills(shop).get(id)), placeOf(bill))
  const [owed] = owedInAll(shop, customer.id)
  if (!owed) return 0
  const earlier = owed.bills.filter(({ id }) => isEarlier(id))
  return earlier.reduce((sum, one) => sum + one.balanceDuePaise, owed.openingPaise)
}

/** Without these nobody sees why a bill asks for less than its total. */
function notAskedOf(
  shop: Shop,
  bill: Saved<Bill>,
): Pick<Standing, 'onAccountPaise' | 'advancePaise' | 'laterPaise'> {
  const onAccountPaise = onAccountOf(shop, bill) || undefined
  if (bill.status !== 'ISSUED') return { onAccountPaise }
  const ownPaise = toPayWithoutAdvance(shop.whole, bill)
  return {
    onAccountPaise,
    // An advance that is not set against its bill yet was paid all the same: who paid it does not owe it later.
    advancePaise: ownPaise - toPayOn(shop.whole, bill) || undefined,
    // What was handed in stands among what was paid.
    laterPaise: Math.max(0, fitsOn(bill) - ownPaise - handedInOn(shop, bill)) || undefined,
  }
}

export const standingOf = (shop: Shop, bill: Saved<Bill>): Standing => ({
  creditedPaise: bill.creditedPaise || undefined,
  debitedPaise: bill.debitedPaise || undefined,
  oldBalancePaise: oldBalanceOf(shop, bill) || undefined,
  ...notAskedOf(shop, bill),
  toCustomerPaise: owedForOldItem(shop, bill.id),
})

/** Phones get new code at different times: those with older code would ask for what was handed in. */
export function standingForPhones(shop: Shop, bill: Saved<Bill>): Standing & ForOlderPhones {
  const standing = standingOf(shop, bill)
  const handedInPaise = handedInOn(shop, bill)
  if (handedInPaise === 0) return standing
  return { ...standing, handedInPaise, laterPaise: (standing.laterPaise ?? 0) + handedInPaise }
}
