import { indiaDay } from '#/billing/indiaDay'
import { addDays, daysBetween } from '#/billing/lawDays'
import type { BuyerBillPreview } from '#/desks/mandi/types/bills'
import type { Shop } from '../../frame/shop'
import { inputs } from '../bills/bills'
import { type OpenBill, openBills } from '../figures/dues'
import { contacts } from '../parties'
import { preferencesOf } from '../preferences'

/** The day by which a buyer pays a bill of this day; null when nothing was agreed with him. */
export function payBy(shop: Shop, contactId: string, day: string): string | null {
  const { paymentTermsDays } = contacts(shop.whole).get(contactId)
  return paymentTermsDays == null ? null : addDays(day, paymentTermsDays)
}

/** Where a buyer stands with one more bill, by the same rule as at the counter. */
export function creditFor(
  shop: Shop,
  contactId: string,
  billPaise: number,
): NonNullable<BuyerBillPreview['credit']> {
  const today = indiaDay(shop.db.now())
  // A bill without a day to be paid by is due on its own for the books, and late for nobody.
  const daysLate = ({ id, day, dueDay }: OpenBill): number => {
    const due = inputs(shop.whole).find(id)?.dueDate ? dueDay : payBy(shop, contactId, day)
    return due ? (daysBetween(due, today) ?? 0) : 0
  }
  const open = openBills(shop.whole, contactId)
  const late = open.map(daysLate).filter((days) => days > 0)
  const outstandingPaise = open.reduce((sum, { balanceDuePaise }) => sum + balanceDuePaise, 0)
  const afterBillPaise = outstandingPaise + billPaise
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
