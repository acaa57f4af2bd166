import { sumOf } from '#/billing/sumOf'
import type { Shop } from '../../frame/shop'
import { bills } from '../bills/bills'
import { fitsOn } from '../bills/fitsOn'
import { ownPartOf } from '../figures/terms'
import type { Payment } from './payments'

/** Of a payment that was put on several bills, or taken off this one, only what lies here. */
export const putOn = ({ allocations }: Pick<Payment, 'allocations'>, invoiceId: string): number =>
  sumOf(allocations, (part) => (part.invoiceId === invoiceId ? part.amountPaise : 0))

/**
 * Whether money that was put on a bill as any payment is of a financer or insurer who owes so much of it. Else the
 * customer would be asked for less than his own part, and the other one again for what he has paid.
 */
export function isOthersMoney(
  shop: Shop,
  payment: Payment,
  invoiceId: string,
): (owedPaise: number) => boolean {
  // What the customer had with the shop before is his own.
  if (payment.isAdvance || payment.heldFor || payment.storeCreditOf) return () => false
  const paise = putOn(payment, invoiceId)
  const bill = bills(shop).get(invoiceId)
  const ownPaise = ownPartOf(shop, { ...bill, balanceDuePaise: fitsOn(bill) + paise })
  return (owedPaise) =>
    paise > ownPaise &&
    paise <= owedPaise &&
    // Whoever pays 25,600 for 25,598 has rounded his own part up.
    (ownPaise === 0 || paise - ownPaise >= owedPaise - paise)
}
