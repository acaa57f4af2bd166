import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Bill } from '../bills/bills'
import { fitsOn } from '../bills/fitsOn'
import { billsAsked, onAccountOf, paidAheadBy } from './owedInAll'
import { toPayWithoutAdvance, unpaidBills } from './terms'

type Owed = Pick<Saved<Bill>, 'id' | 'contactId' | 'balanceDuePaise'>

/**
 * What is still to come on each of some bills, whoever pays it and whenever: what the dues ask of the customer, an
 * insurer's part, and what is held back. A list asks once for all of its bills.
 *
 *     const leftOn = leftOnBills(shop, all)
 *     all.map((bill) => ({ number: bill.invoiceNumber, balancePaise: leftOn(bill) }))
 */
export function leftOnBills(
  { whole }: Shop,
  some: readonly Owed[],
): (bill: Pick<Owed, 'id'>) => number {
  const whose = new Set(some.flatMap((bill) => (fitsOn(bill) > 0 ? bill.contactId : [])))
  if (whose.size === 0) return () => 0
  const [only] = whose.size === 1 ? whose : []
  const left = new Map(
    unpaidBills(whole, only).map(({ id, othersPaise, laterPaise, advancePaise }) => [
      id,
      othersPaise + laterPaise - advancePaise,
    ]),
  )
  for (const { id, balanceDuePaise } of billsAsked(whole, only)) {
    left.set(id, (left.get(id) ?? 0) + balanceDuePaise)
  }
  return ({ id }) => left.get(id) ?? 0
}

export const leftOnBill = (shop: Shop, bill: Owed): number => leftOnBills(shop, [bill])(bill)

/**
 * What an advance that waits for a bill can still pay on it, once all other money of its customer has done so. Of one
 * with nothing left the advance can be given back.
 */
export const leftForAdvance = (shop: Shop, bill: Saved<Bill>): number =>
  fitsOn(bill) > 0
    ? Math.max(
        0,
        toPayWithoutAdvance(shop, bill) -
          onAccountOf(shop, bill) -
          paidAheadBy(shop.whole, bill.contactId),
      )
    : 0
