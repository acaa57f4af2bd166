import type { BuyerBillPreview } from '../../../src/desks/mandi/types/bills'
import type { Shop } from '../../frame/shop'
import { openBills } from '../figures/dues'
import { contacts } from '../parties'
import { preferencesOf } from '../preferences'

/** Where a buyer stands with one more bill, by the same rule as at the counter. */
export function creditFor(
  shop: Shop,
  contactId: string,
  billPaise: number,
): NonNullable<BuyerBillPreview['credit']> {
  const open = openBills(shop.whole, contactId)
  const late = open.flatMap(({ daysLate }) => (daysLate > 0 ? daysLate : []))
  const outstandingPaise = open.reduce((sum, { balanceDuePaise }) => sum + balanceDuePaise, 0)
  const afterBillPaise = outstandingPaise + billPaise
  const creditLimitPaise = contacts(shop.whole).get(contactId).creditLimitPaise ?? null
  const exceedsLimit = creditLimitPaise !== null && afterBillPaise > creditLimitPaise
  return {
    blocked: exceedsLimit || late.length > 0,
    action: preferencesOf(shop).creditLimitAction ?? 'WARN',
    ...{ exceedsLimit, outstandingPaise, afterBillPaise, creditLimitPaise },
    ...{ overdueCount: late.length, oldestOverdueDays: Math.max(0, ...late) },
  }
}
