import { cashOverLimit } from '#/billing/jewelleryPrice'
import { trk } from '#/i18n/tr'

export const CASH_LIMIT_BILL_TEXT = trk(
  'Cash of ₹2,00,000 or more on one bill is not allowed (Income-tax section 269ST). Take the rest by UPI, card, cheque or bank transfer.',
)

const CASH_LIMIT_DAY_TEXT = trk(
  'Cash of ₹2,00,000 or more from one customer in a day is not allowed (Income-tax section 269ST). Take the rest by UPI, card, cheque or bank transfer.',
)

/**
 * The server takes no such payment from a jeweller; every other shop is only warned. Two bills of one day count
 * together.
 * @param todayPaise what the customer has paid in cash today
 */
export function markPaidCashProblem(
  trade: string | null,
  cashPaise: number,
  todayPaise = 0,
): string | null {
  if (trade !== 'jewellery') return null
  if (cashOverLimit(0, cashPaise)) return CASH_LIMIT_BILL_TEXT
  return cashOverLimit(todayPaise, cashPaise) ? CASH_LIMIT_DAY_TEXT : null
}
