import { isExchange } from '#/sell/issued/detail/rules/oldItem'
import type { Shop } from '../../frame/shop'
import { cancelPayment, correctPayment } from '../payments/correct'
import { everApplied, paymentsOf } from '../payments/payments'

/**
 * An old item pays no more of its bill than it is worth there. One that turns out to be worth less, or never
 * came, would else leave the bill paid with money that nobody has.
 */
export function limitExchange(shop: Shop, invoiceId: string, worthPaise: number): void {
  let left = worthPaise
  for (const payment of paymentsOf(shop, invoiceId)) {
    const { id, amountPaise } = payment
    if (!isExchange(payment)) continue
    const paidPaise = everApplied(payment).reduce(
      (sum, part) => sum + (part.invoiceId === invoiceId ? part.amountPaise : 0),
      0,
    )
    const tooMuch = Math.max(0, paidPaise - left)
    left -= paidPaise - tooMuch
    if (tooMuch === 0) continue
    if (tooMuch === amountPaise) {
      cancelPayment(shop, id, 'The old item was taken off its bill', { isMoney: false })
    } else {
      correctPayment(shop, id, { amountPaise: amountPaise - tooMuch }, { isMoney: false })
    }
  }
}
