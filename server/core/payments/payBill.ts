/*
 * Takes a payment in the name of the bill's contact, then allocates the full amount to that one
 * bill.
 */
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Bill } from '../bills/bills'
import { allocate } from './apply'
import { type Payment } from './payments'
import { takePayment } from './take'

/** Money that comes with the bill it is for. */
export function payBill(
  shop: Shop,
  { id: invoiceId, contactId }: Saved<Bill>,
  money: Pick<Payment, 'source' | 'amountPaise'> & { reference?: string },
): void {
  const { amountPaise } = money
  // With nothing paid, no payment is recorded and the caller gets no error.
  if (amountPaise <= 0) return
  // One list serves both calls, so the sum announced and the sum allocated stay equal.
  const forInvoices = [{ invoiceId, amountPaise }]
  const payment = takePayment(shop, { ...money, contactId, forInvoices })
  allocate(shop, payment.id, forInvoices)
}
