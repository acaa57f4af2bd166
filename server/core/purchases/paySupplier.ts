import { formatPaise } from '#/billing/units'
import { cashDiscountPaise } from '#/documents/purchases/new/rules/distributorTerms'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import type { PurchaseBill } from './bills'
import { owedBack } from './owedBack'
import { addPayment, type NewPayment, paidOn, type SupplierPayment } from './payments'
import { returnedOn } from './returns'

/** What a bill still asks for. */
const toPayOn = (shop: Shop, { id, totalPaise }: Saved<PurchaseBill>): number =>
  totalPaise - paidOn(shop, id) - returnedOn(shop, id) - (owedBack(shop).offBills.get(id) ?? 0)

/** @param owedPaise of a bill that was paid when it came: whatever its supplier owed, so much has left the shop */
export function paySupplier(
  shop: Shop,
  bill: Saved<PurchaseBill>,
  payment: NewPayment,
  owedPaise = toPayOn(shop, bill),
): Saved<SupplierPayment> {
  const { id: billId, contactId, status, cashDiscountBps } = bill
  if (status !== 'OPEN') refuse(409, 'BILL_WITHDRAWN', 'This bill was taken back.')
  if (payment.amountPaise > owedPaise) {
    refuse(
      422,
      'MORE_THAN_OWED',
      owedPaise > 0
        ? `Only ${formatPaise(owedPaise)} is owed on this bill.`
        : 'Nothing is owed on this bill any more.',
    )
  }
  const discountPaise = cashDiscountPaise(owedPaise, cashDiscountBps)
  const settles = discountPaise > 0 && payment.amountPaise === owedPaise - discountPaise
  return addPayment(
    shop,
    { billId, contactId },
    settles ? { ...payment, amountPaise: owedPaise, discountPaise } : payment,
  )
}
