import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { type PaymentDetail, refundPayment } from '#/money/payments/client'
import { useBooking } from '#/ui/page/useBooking'
import { FormFoot } from '#/desks/vehicles/parts/register/FormFoot'
import type { FormEvents } from '#/desks/vehicles/parts/register/Register'

interface RefundFormProps extends Pick<FormEvents, 'onDone'> {
  label: string
  paymentId: string
  amountPaise: number
}

/** Money for a booking that was cancelled goes back the way it came. */
export function RefundForm({ label, paymentId, amountPaise, onDone }: RefundFormProps) {
  const { busy, problem, book } = useBooking<PaymentDetail>({
    doing: tr('give money back'),
    tell: () => formatPaise(amountPaise),
  })
  const save = async () => {
    // Stands in the shop's books, in English like the other reasons that the application writes.
    const refund = { amountPaise, reason: 'Vehicle booking cancelled' }
    if (await book((keyed) => refundPayment(paymentId, refund, keyed))) onDone()
  }
  return <FormFoot label={label} busy={busy} problem={problem} onSave={() => void save()} />
}
