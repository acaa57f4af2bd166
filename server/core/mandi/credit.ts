import { indiaDay } from '#/billing/indiaDay'
import { daysBetween } from '#/billing/lawDays'
import type { BuyerBillPreview } from '#/desks/mandi/types/bills'
import type { Shop } from '../../frame/shop'
import { inputs } from '../bills/bills'
import { payBy } from '../bills/dueDay'
import type { OpenBill } from '../figures/dues'
import { owedInAll, paidAheadBy } from '../figures/owedInAll'
import { contacts } from '../parties'
import { preferencesOf } from '../preferences'

/** Where a buyer stands with one more bill, by the same rule as at the counter. */
export function creditFor(
  shop: Shop,
  contactId: string,
  billPaise: number,
): NonNullable<BuyerBillPreview['credit']> {
  const today = indiaDay(shop.db.now())
  // A bill without a day to be paid by is due on its own for the books, and late for nobody.
  const daysLate = ({ id, day, dueDay }: OpenBill): number => {
    const agreed = payBy(shop, contactId, day)
    const due = inputs(shop.whole).find(id)?.dueDate ? dueDay : agreed && indiaDay(agreed)
    return due ? (daysBetween(due, today) ?? 0) : 0
  }
  const [owed] = owedInAll(shop.whole, contactId)
  const late = (owed?.bills ?? []).map(daysLate).filter((days) => days > 0)
  const outstandingPaise = owed?.owedPaise ?? 0
  const unpaidPaise = Math.max(0, billPaise - paidAheadBy(shop.whole, contactId))
  const afterBillPaise = outstandingPaise + unpaidPaise
  const creditLimitPaise = contacts(shop.whole).get(contactId).creditLimitPaise ?? null
  const exceedsLimit = creditLimitPaise !== null && afterBillPaise > creditLimitPaise
  return {
    blocked: exceedsLimit || late.length > 0,
    action: preferencesOf(shop).creditLimitAction ?? 'WARN',
    exceedsLimit,
    outstandingPaise,
    afterBillPaise,
    creditLimitPaise,
    overdueCount: late.length,
    oldestOverdueDays: Math.max(0, ...late),
  }
}
