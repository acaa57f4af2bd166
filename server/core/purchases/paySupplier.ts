import { formatPaise } from '#/billing/units'
import { cashDiscountPaise } from '#/documents/purchases/new/rules/distributorTerms'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import type { PurchaseBill } from './bills'
import { owedBack } from './owedBack'
import { addPayment, type NewPayment, paidOn, type SupplierPayment } from './payments'
import { returnedOn } from './returns'

/**
 * What its supplier owes the shop pays a part of a bill, unless he wants it whole: then he goes on owing that.
 * @param owedPaise what was to be paid, where that was known before: of a bill that was paid when it came, all of it
 */
export function paySupplier(
  shop: Shop,
  bill: Saved<PurchaseBill>,
  payment: NewPayment,
  owedPaise?: number,
): Saved<SupplierPayment> {
  const { id: billId, contactId, status, cashDiscountBps, totalPaise } = bill
  if (status !== 'OPEN') refuse(409, 'BILL_WITHDRAWN', 'This bill was taken back.')
  const openPaise = totalPaise - paidOn(shop, billId) - returnedOn(shop, billId)
  if (payment.amountPaise > openPaise) {
    refuse(
      422,
      'MORE_THAN_OWED',
      openPaise > 0
        ? `Only ${formatPaise(openPaise)} is owed on this bill.`
        : 'Nothing is owed on this bill any more.',
    )
  }
  const toPayPaise = owedPaise ?? openPaise - (owedBack(shop).offBills.get(billId) ?? 0)
  const discountPaise = cashDiscountPaise(toPayPaise, cashDiscountBps)
  const settles = discountPaise > 0 && payment.amountPaise === toPayPaise - discountPaise
  return addPayment(
    shop,
    { billId, contactId },
    settles ? { ...payment, amountPaise: toPayPaise, discountPaise } : payment,
  )
}
