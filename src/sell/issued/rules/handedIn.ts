import { decodeOptions } from '#/billing/billOptions'
import { isTold, outstandingPaise, paidByInvoice, paidOn } from '#/billing/paymentState'
import type { Invoice } from '#/store/records/Invoice'
import type { Payment } from '#/store/records/Payment'
import { isExchange, type OldItemSettlement, oldItemSettlement } from '../detail/rules/oldItem'

/** How an old item settles its bill, by the payments that are on this phone. */
export function settlementOf(
  bill: Invoice,
  payments: readonly Payment[],
): OldItemSettlement | null {
  const exchanged = payments.filter(isExchange)
  return oldItemSettlement(
    decodeOptions(bill.billOptions).tradeFields,
    bill.totalPaise,
    outstandingPaise(bill, paidByInvoice(payments)) ?? 0,
    // Without what the server says was paid, which is money, too.
    paidOn(bill, new Map(paidByInvoice(exchanged))),
  )
}

/**
 * What was handed in, and is not written down as a payment yet: nobody asks for it in money. If it went home again, it
 * pays nothing, and the server leaves no part of the bill to others.
 */
export function handedInOn(bill: Invoice, payments: readonly Payment[]): number {
  if (bill.deletedAt !== null) return 0
  const waitingPaise = settlementOf(bill, payments)?.settlePaise ?? 0
  if (waitingPaise === 0 || !isTold(bill)) return waitingPaise
  return Math.min(waitingPaise, decodeOptions(bill.billOptions).payTerms?.othersPaise ?? 0)
}
