/*
 * Nets the customer's opening balance against payments on account and overpaid bills, then splits
 * the result into what is still owed and what is paid ahead; at least one of them is 0.
 */
import { overpaidPaise, paidByInvoice, paidOnAccount } from '#/billing/paymentState'
import type { Customer } from '#/store/records/Customer'
import type { Invoice } from '#/store/records/Invoice'
import type { Payment } from '#/store/records/Payment'
import type { CustomerDebts } from '../estimate/BillShop'

/** What a customer owes by these bills and payments, all of them the customer's own. */
export function debtsOf(
  { type, openingBalancePaise }: Pick<Customer, 'type' | 'openingBalancePaise'>,
  bills: readonly Invoice[],
  payments: readonly Payment[],
): CustomerDebts {
  const before = type === 'VENDOR' ? 0 : (openingBalancePaise ?? 0)
  const paid = paidByInvoice(payments)
  const forReturned = bills.reduce((sum, bill) => sum + overpaidPaise(bill, paid), 0)
  // With 500 before, 600 on account and 50 overpaid, left is -150: openingPaise 0, aheadPaise 150.
  const left = before - paidOnAccount(payments) - forReturned
  return {
    bills,
    paid,
    openingPaise: Math.max(0, left),
    aheadPaise: Math.max(0, -left),
  }
}
