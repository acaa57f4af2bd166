import type { Records, Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { bills } from '../bills/bills'
import { fitsOn } from '../bills/fitsOn'
import { isHandedBack } from './isHandedBack'
import type { Allocation, Payment } from './payments'
import { tellOfMoney } from './tellOfMoney'

/** Payments as the functions of this folder write them. Everybody else asks `payments`, which changes no money. */
export const records = (shop: Shop): Records<Payment> => shop.records<Payment>('payment', 'Payment')

type Parts = Pick<Payment, 'amountPaise' | 'allocations' | 'refunds' | 'heldFor' | 'bookedOn'>

export function standing({ amountPaise, allocations, refunds, heldFor, bookedOn }: Parts) {
  // Of a bill that it had paid and that was credited, it is gone for the phones as well.
  const isUsed =
    allocations.length > 0 ||
    (heldFor && !refunds.some((refund) => isHandedBack(refund) || refund.fromBills.length > 0))
  const unappliedAmountPaise = amountPaise - sumOf(allocations) - sumOf(refunds)
  const status =
    unappliedAmountPaise !== 0
      ? heldFor
        ? ('HELD' as const)
        : allocations.length > 0
          ? ('PARTIALLY_ALLOCATED' as const)
          : ('UNMATCHED' as const)
      : isUsed
        ? ('MATCHED' as const)
        : ('REFUNDED' as const)
  const countsElsewhere =
    Boolean(heldFor ?? bookedOn) ||
    refunds.length > 0 ||
    allocations.some((part) => part.appliedOn || part.ofContactId)
  return { unappliedAmountPaise, status, countsElsewhere, suggestions: [] }
}

/** Every change of what a payment comes to, or of the bills that it pays, is written here. */
export function write(
  shop: Shop,
  payment: Saved<Payment>,
  changes: Partial<Payment>,
): Saved<Payment> {
  const stands = standing({ ...payment, ...changes })
  const after = records(shop).change(payment.id, { ...stands, ...changes })
  tellOfMoney(shop, after, payment.allocations)
  return after
}

export function sumOf(parts: readonly { amountPaise: number }[]): number {
  return parts.reduce((sum, { amountPaise }) => sum + amountPaise, 0)
}

/** The bills that were paid with this are owed again. */
export function takeBack(shop: Shop, allocations: readonly Allocation[]): void {
  for (const { invoiceId, amountPaise } of allocations) {
    const bill = bills(shop).get(invoiceId)
    bills(shop).change(invoiceId, {
      paidPaise: bill.paidPaise - amountPaise,
      balanceDuePaise: fitsOn(bill) + amountPaise,
    })
  }
}
