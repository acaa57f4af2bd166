import { cashOverLimit } from '#/billing/jewelleryPrice'
import { trk } from '#/i18n/tr'

export const CASH_LIMIT_BILL_TEXT = trk(
  'Cash of ₹2,00,000 or more on one bill is not allowed (Income-tax section 269ST). Take the rest by UPI, card, cheque or bank transfer.',
)

/** The server takes no such payment from a jeweller; every other shop is only warned. */
export const markPaidCashProblem = (trade: string | null, cashPaise: number): string | null =>
  trade === 'jewellery' && cashOverLimit(0, cashPaise) ? CASH_LIMIT_BILL_TEXT : null
