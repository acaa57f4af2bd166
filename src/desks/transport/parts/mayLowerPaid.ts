import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { mayAtTheTill } from '#/sell/till/staff/atTheTill'
import { dotted } from '#/ui/dotted'
import type { LorryReceipt, LorryReceiptBody } from '../rules/lorryReceipt'
import { takenAtBookingPaise } from '../rules/lrMoney'

/**
 * Money that came with the goods is told by their receipt alone: at a till a manager is asked before it tells of less, or
 * of another way of paying. Without a change the receipt is cancelled.
 */
export async function mayLowerPaid(lr: LorryReceipt, change?: LorryReceiptBody): Promise<boolean> {
  // What is typed has no GST in it yet.
  const before = takenAtBookingPaise({ ...lr, billedPaise: undefined })
  const now = change ? takenAtBookingPaise(change) : 0
  const isMoved = change?.paidAtBookingMode !== lr.paidAtBookingMode
  if (before === 0 || (now >= before && !isMoved)) return true
  const paid = `${tr('Paid')}: ${formatPaise(before)} → ${formatPaise(now)}`
  return mayAtTheTill('refund', dotted([lr.number, paid]))
}
