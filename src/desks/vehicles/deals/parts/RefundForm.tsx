import { formatPaise } from '../../../../billing/units'
import { tr } from '../../../../i18n/tr'
import { type PaymentDetail, refundPayment } from '../../../../money/payments/client'
import { useBooking } from '../../../../ui/page/useBooking'
import { FormFoot } from '../../parts/register/FormFoot'
import type { PanelProps } from './DealPanel'

/** The booking amount goes back the way it came. */
export function RefundForm({ v, onDone }: PanelProps) {
  const { refundOf, refundDuePaise: amountPaise } = v
  const { busy, problem, book } = useBooking<PaymentDetail>({
    doing: tr('give money back'),
    tell: () => formatPaise(amountPaise),
  })
  const save = async () => {
    if (!refundOf) return
    // Stands in the shop's books, in English like the other reasons that the application writes.
    const refund = { amountPaise, reason: 'Vehicle booking cancelled' }
    if (await book((keyed) => refundPayment(refundOf, refund, keyed))) onDone()
  }
  return (
    <FormFoot
      label={tr('Booking amount given back')}
      busy={busy}
      problem={problem}
      onSave={() => void save()}
    />
  )
}
