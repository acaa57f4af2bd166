/*
 * Adapts one purchase bill to the shared payment form, supplying the first amount, the words about
 * a cash discount and the call that records the payment. The form hands back a payment and a key,
 * and both go to recordSupplierPayment under this bill's id.
 */
import { formatPaise } from '#/billing/units'
import { cashDiscountPaise } from '#/documents/purchases/new/rules/distributorTerms'
import { trf } from '#/i18n/tr'
import { type PurchaseBill, recordSupplierPayment } from '#/documents/purchases/client'
import { PayForm, type PayFormProps } from '#/documents/purchases/parts/PayForm'
import { openOn } from '#/documents/purchases/rules/payables'
import { purchaseBillLinked } from '#/documents/purchases/rules/tdsValue'

interface PayBillProps extends Pick<PayFormProps<unknown>, 'online' | 'onCancel' | 'onPaid'> {
  bill: PurchaseBill
  /** What the form begins with, where that is not what settles the bill. */
  startPaise: number | undefined
}

/** Money to the supplier, on this bill. */
export function PayBill({ bill, startPaise, ...given }: PayBillProps) {
  // Without discount terms the rate is 0 basis points.
  const { payablePaise, cashDiscountBps = 0 } = bill
  const openPaise = openOn(bill)
  // A rate of 200 basis points reads as 2% in the words; if a payable of 10000 paise then has a
  // discount of 200, the form begins at 9800.
  const discountPaise = cashDiscountPaise(payablePaise, cashDiscountBps)
  return (
    <PayForm
      {...given}
      startPaise={startPaise ?? (payablePaise > 0 ? payablePaise - discountPaise : openPaise)}
      about={
        discountPaise > 0
          ? trf(
              '{0} settles the bill: the {1}% cash discount is taken off.',
              formatPaise(payablePaise - discountPaise),
              cashDiscountBps / 100,
            )
          : undefined
      }
      form={`pay purchase ${bill.id}`}
      owedPaise={payablePaise}
      openPaise={openPaise}
      tooMuch={(owed) => trf('Only {0} is still owed on this bill.', owed)}
      bills={[purchaseBillLinked(bill)]}
      record={(payment, keyed) => recordSupplierPayment(bill.id, payment, keyed)}
      paidPaise={({ bill: { payments } }) => payments[0]?.amountPaise ?? 0}
    />
  )
}
