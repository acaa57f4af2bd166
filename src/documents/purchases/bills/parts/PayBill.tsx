import { trf } from '#/i18n/tr'
import { type PurchaseBill, recordSupplierPayment } from '#/documents/purchases/client'
import { PayForm, type PayFormProps } from '#/documents/purchases/parts/PayForm'
import { purchaseBillLinked } from '#/documents/purchases/rules/tdsValue'

interface PayBillProps extends Pick<
  PayFormProps<unknown>,
  'online' | 'startPaise' | 'onCancel' | 'onPaid'
> {
  bill: PurchaseBill
}

/** Money to the supplier, on this bill. */
export const PayBill = ({ bill, ...given }: PayBillProps) => (
  <PayForm
    {...given}
    form={`pay purchase ${bill.id}`}
    owedPaise={bill.payablePaise}
    tooMuch={(owed) => trf('Only {0} is still owed on this bill.', owed)}
    bills={[purchaseBillLinked(bill)]}
    record={(payment, keyed) => recordSupplierPayment(bill.id, payment, keyed)}
    paidPaise={({ bill: { payments } }) => payments[0]?.amountPaise ?? 0}
  />
)
