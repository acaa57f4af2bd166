/*
 * Tells why an amount paid now on a new bill cannot stand, an unreadable one before one that is
 * too much.
 */
import { formatPaise, rupeesToPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import type { BillCheck } from './BillCheck'

export const paidProblem: BillCheck = ({ draft, bill }) => {
  if (draft.bill !== null || !draft.isPaidNow || !bill.wrongPaid.includes(true)) return null
  const isUnread = draft.paid.some(
    ({ amount }) => amount.trim() !== '' && rupeesToPaise(amount) === null,
  )
  if (isUnread) return tr('Check the amount paid now.')
  // With a total of 50000 paise and 42000 left to pay, 8000 was handed in.
  const handedInPaise = bill.totals.totalPaise - bill.toPayPaise
  return handedInPaise > 0
    ? trf('{0} was handed in against this bill.', formatPaise(handedInPaise))
    : tr('The amount paid now is more than the bill.')
}
