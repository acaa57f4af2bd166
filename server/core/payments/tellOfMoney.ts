import { sumOf } from '#/billing/sumOf'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { askForAdvances } from '../bills/followers'
import { valuesOf, WITH_OPEN_BILLS } from '../books/heads'
import { ALL_DAYS } from '../books/voucher'
import type { Allocation, Payment } from './payments'

type FollowPaid = (shop: Shop, payment: Saved<Payment>, invoiceId: string) => void

const FOLLOWERS: FollowPaid[] = []

/** For a desk that has to know who paid a bill: it is told of whatever is put on one, in the same transaction. */
export const followPaid = (follow: FollowPaid): void => void FOLLOWERS.push(follow)

/** An advance that waits may be for any of them. */
const openBillsOf = ({ whole }: Shop, contactId: string): string[] =>
  whole
    .rows<{ id: string }>(
      `${WITH_OPEN_BILLS} SELECT id FROM bill WHERE balanceDuePaise > 0`,
      valuesOf({ ...ALL_DAYS, contactId }),
    )
    .map(({ id }) => id)

/** Tells of money that came, or pays other bills than `before`. */
export function tellOfMoney(
  shop: Shop,
  payment: Saved<Payment>,
  before: readonly Allocation[] = [],
): void {
  const { allocations, isAdvance, contactId, unappliedAmountPaise } = payment
  const on = (parts: readonly Allocation[], id: string) =>
    sumOf(parts, (part) => (part.invoiceId === id ? part.amountPaise : 0))
  const billIds = new Set([...before, ...allocations].map((part) => part.invoiceId))
  for (const id of billIds) {
    if (on(allocations, id) <= on(before, id)) continue
    for (const follow of FOLLOWERS) follow(shop, payment, id)
  }
  const isWaiting = isAdvance && contactId && unappliedAmountPaise > 0
  askForAdvances(shop, ...billIds, ...(isWaiting ? openBillsOf(shop, contactId) : []))
}
