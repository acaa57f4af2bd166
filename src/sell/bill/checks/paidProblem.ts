import { rupeesToPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import type { BillCheck } from './BillCheck'

export const paidProblem: BillCheck = ({ draft, bill }) => {
  if (draft.bill !== null || !draft.isPaidNow || !bill.wrongPaid.includes(true)) return null
  const isUnread = draft.paid.some(
    ({ amount }) => amount.trim() !== '' && rupeesToPaise(amount) === null,
  )
  return isUnread
    ? tr('Check the amount paid now.')
    : tr('The amount paid now is more than the bill.')
}
