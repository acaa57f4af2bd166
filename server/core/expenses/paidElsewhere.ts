import type { Shop } from '../../frame/shop'
import { paidToOwnBank } from '../banking/paidToOwnBank'
import { paidAsCommission } from '../commission/paidAsCommission'
import { paidAsDriver } from '../fleet/paidAsDriver'
import { paidAsHire } from '../fleet/paidAsHire'
import { paidAsKarigar } from '../jewellery/paidAsKarigar'
import { paidAsWorker } from '../jobs/workers/paidAsWorker'
import { paidAsInstalment } from '../loans/paidAsInstalment'
import { paidAsRefund } from '../payments/paidAsRefund'
import { paidAsSupplier } from '../purchases/paidAsSupplier'
import type { Expense } from './entries'

/** Notes what an expense has paid, once it is booked. */
type Note = (expenseId: string) => void

/**
 * Somebody whom the shop owes money, and who is paid where that is written down: as an expense alone it would be a
 * cost, and owed still. Either the expense pays him, or it is refused, unless it says another reason.
 */
export type PaidElsewhere = (shop: Shop, spent: Expense) => Note | undefined

/** In this order: the first that answers counts. */
const ALL: readonly PaidElsewhere[] = [
  paidAsCommission,
  paidAsKarigar,
  paidAsHire,
  paidAsDriver,
  paidAsInstalment,
  paidAsSupplier,
  // After him: many a supplier has his cash paid in to his own account.
  paidToOwnBank,
  paidAsWorker,
  paidAsRefund,
]

export function paidElsewhere(shop: Shop, spent: Expense): Note | undefined {
  for (const ask of ALL) {
    const note = ask(shop, spent)
    if (note) return note
  }
  return undefined
}
