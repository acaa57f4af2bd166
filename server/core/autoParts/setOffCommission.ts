import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { checkYearOpen } from '../books/closedYears'
import { expenses } from '../expenses/entries'
import { cancelPayment } from '../payments'
import { type Payout, payouts } from './commission'

/**
 * A commission off the khata is an expense and a payment that stand against each other. One of them alone
 * would be money that nobody has paid, so that they are taken back together, and neither is changed.
 */
type Half = { expenseId: string } | { paymentId: string }

const setOff = (shop: Shop, half: Half): Saved<Payout> | null => {
  const payout = payouts(shop).first(half)
  return payout?.paymentId ? payout : null
}

export function takeBackSetOff(shop: Shop, half: Half, reason: string): void {
  const payout = setOff(shop, half)
  if (!payout?.paymentId) return
  const { voidedAt, day } = expenses(shop).get(payout.expenseId)
  if (!voidedAt) {
    checkYearOpen(shop, day)
    expenses(shop).change(payout.expenseId, { voidedAt: shop.db.stamp(), voidReason: reason })
  }
  cancelPayment(shop, payout.paymentId, reason, { isMoney: false })
}

export function checkNotSetOff(shop: Shop, half: Half): void {
  if (setOff(shop, half)) {
    refuse(
      409,
      'COMMISSION_SET_OFF',
      'This is a commission that was set against the khata. Cancel it here, and pay it again on the commission desk.',
    )
  }
}
