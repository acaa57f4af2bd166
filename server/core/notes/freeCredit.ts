import type { Shop } from '../../frame/shop'
import { bills } from '../bills/bills'
import { openBills } from '../figures/dues'
import { billsAsked, paidAhead } from '../figures/owedInAll'

/**
 * How much of a customer's credit is theirs to spend or to take home. A bill that was made since asks for so much less,
 * and says "Paid": given a second time, the same money would leave that bill open after its goods are gone. As long as
 * none has, all of it is free: it was promised for the next bill, whatever they owe from before.
 */
export function freeCredit(
  { whole: shop }: Shop,
  contactId: string,
  { since, forBillId }: { since: string; forBillId?: string | undefined },
): number {
  const open = openBills(shop, contactId)
  const asked = new Map(billsAsked(shop, contactId).map((bill) => [bill.id, bill.balanceDuePaise]))
  const isSpokenFor = open.some(
    ({ id, balanceDuePaise }) =>
      id !== forBillId &&
      (asked.get(id) ?? 0) < balanceDuePaise &&
      Date.parse(bills(shop).find(id)?.invoiceDate ?? '') > Date.parse(since),
  )
  if (!isSpokenFor) return Infinity
  const ownPaise = open.find(({ id }) => id === forBillId)?.balanceDuePaise ?? 0
  return Math.max(0, (paidAhead(shop, contactId).get(contactId) ?? 0) + ownPaise)
}
