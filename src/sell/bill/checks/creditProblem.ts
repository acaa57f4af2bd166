import { tr } from '#/i18n/tr'
import { leftToPayPaise, paidNowPaise } from '../rules/paidNow'
import type { BillCheck, BillFacts } from './BillCheck'

/** The shop stops sales over the limit, and the owner alone may let one through. */
export const canBillAnyway = ({ shop }: Pick<BillFacts, 'shop'>): boolean =>
  shop.prefs?.creditLimitAction === 'BLOCK' && shop.isOwner

export const creditProblem: BillCheck = ({ draft, shop, bill }) => {
  if (shop.prefs?.creditLimitAction !== 'BLOCK' || !bill.credit?.blocked) return null
  // Whoever pays all of it at once borrows nothing.
  const leftPaise = leftToPayPaise(bill)
  if (paidNowPaise(draft, leftPaise) >= leftPaise) return null
  // Its length is checked with the other texts of the header.
  if (canBillAnyway({ shop }) && draft.options.creditOverrideReason?.trim()) return null
  return tr('This customer is over the credit limit or has overdue bills.')
}
