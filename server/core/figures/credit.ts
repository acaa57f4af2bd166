import { indiaDay } from '#/billing/indiaDay'
import { daysBetween } from '#/billing/lawDays'
import type { BuyerBillPreview } from '#/desks/mandi/types/bills'
import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { type Bill, inputs } from '../bills/bills'
import { payBy } from '../bills/dueDay'
import { contacts } from '../parties/parties'
import { preferencesOf } from '../settings/preferences'
import type { OpenBill } from './dues'
import { type OwedInAll, owedInAll, paidAheadBy } from './owedInAll'

type Credit = NonNullable<BuyerBillPreview['credit']>

type Owed = Pick<OwedInAll, 'bills' | 'openingPaise'>

const owedBy = (shop: Shop, contactId: string): Owed =>
  owedInAll(shop.whole, contactId)[0] ?? { bills: [], openingPaise: 0 }

/** Where a customer stands who leaves so much unpaid beside what they owe, by the same rule as at the counter. */
function creditBeside(
  shop: Shop,
  contactId: string,
  { bills: open, openingPaise }: Owed,
  unpaidPaise: number,
): Credit {
  const today = indiaDay(shop.db.now())
  // A bill without a day to be paid by is due on its own for the books, and late for nobody.
  const daysLate = ({ id, day, dueDay, isInParts }: OpenBill): number => {
    const agreed = payBy(shop, contactId, day)
    const isNamed = isInParts || inputs(shop.whole).find(id)?.dueDate
    const due = isNamed ? dueDay : agreed && indiaDay(agreed)
    return due ? (daysBetween(due, today) ?? 0) : 0
  }
  const late = open.map(daysLate).filter((days) => days > 0)
  const outstandingPaise = open.reduce(
    (sum, { balanceDuePaise }) => sum + balanceDuePaise,
    openingPaise,
  )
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

/** Where a buyer stands with one more bill. */
export const creditFor = (shop: Shop, contactId: string, billPaise: number): Credit =>
  creditBeside(
    shop,
    contactId,
    owedBy(shop, contactId),
    Math.max(0, billPaise - paidAheadBy(shop.whole, contactId)),
  )

/** What is asked of the customer counts: no advance that waited for the bill, and no part that an insurer pays. */
export function stopAtLimit(shop: Shop, bill: Saved<Bill>): void {
  const { id, contactId, buyerSnapshot } = bill
  if (preferencesOf(shop).creditLimitAction !== 'BLOCK') return
  // What one stranger owes stops no other one.
  if (isWalkInParty({ name: String(buyerSnapshot['displayName']) })) return
  const owed = owedBy(shop, contactId)
  const own = owed.bills.find((one) => one.id === id)
  const others = { ...owed, bills: owed.bills.filter((one) => one !== own) }
  if (!own || !creditBeside(shop, contactId, others, own.balanceDuePaise).blocked) return
  refuse(
    409,
    'CREDIT_STOP',
    'This customer is over the credit limit or has overdue bills. They pay now, or the owner lets it through.',
    { unpaidPaise: own.balanceDuePaise },
  )
}
