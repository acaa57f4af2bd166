import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { askAfterwards, askForAdvances } from '../bills/followers'
import { unpaidBills } from '../figures/terms'
import type { Allocation, Payment } from './payments'

type FollowPaid = (shop: Shop, payment: Saved<Payment>, invoiceId: string) => void

const FOLLOWERS: FollowPaid[] = []

/** For a desk that has to know who paid a bill: it is told of all money on one, and of what is taken off, at once. */
export const followPaid = (follow: FollowPaid): void => void FOLLOWERS.push(follow)

/** Tells of money that came, or pays other bills than `before`. */
export function tellOfMoney(
  shop: Shop,
  payment: Saved<Payment>,
  before: readonly Allocation[] = [],
): void {
  const { allocations, isAdvance, contactId, unappliedAmountPaise } = payment
  const billIds = new Set([...before, ...allocations].map(({ invoiceId }) => invoiceId))
  for (const id of billIds) for (const follow of FOLLOWERS) follow(shop, payment, id)
  askForAdvances(shop, ...billIds)
  if (!isAdvance || !contactId || unappliedAmountPaise <= 0) return
  // One that waits may be for any bill of its customer. Whoever takes it notes what it is for after the money.
  askAfterwards(contactId, () => {
    const open = unpaidBills(shop.whole, contactId)
    askForAdvances(shop, ...open.flatMap(({ id, advancePaise }) => (advancePaise > 0 ? id : [])))
  })
}
