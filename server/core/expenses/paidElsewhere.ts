import type { Shop } from '../../frame/shop'
import { paidAsSupplier } from '../purchases/paidAsSupplier'
import type { Expense } from './entries'

/**
 * Somebody whom the shop owes money, and who is paid where that is written down: as an expense it would be a cost, and
 * owed still. It refuses what says nothing of another reason, and tells the way there.
 */
export type PaidElsewhere = (shop: Shop, spent: Expense) => void

/** In this order: the first to refuse counts. */
const ALL: readonly PaidElsewhere[] = [paidAsSupplier]

export function checkPaidElsewhere(shop: Shop, spent: Expense): void {
  for (const check of ALL) check(shop, spent)
}
