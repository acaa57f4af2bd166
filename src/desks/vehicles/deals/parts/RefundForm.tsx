import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { refundPayment } from '#/money/payments/client'
import { DeedButton } from '#/desks/kit/DeedButton'

interface RefundFormProps {
  label: string
  paymentId: string
  amountPaise: number
}

/** Money for a booking that was cancelled goes back the way it came. */
export const RefundForm = ({ label, paymentId, amountPaise }: RefundFormProps) => (
  <DeedButton
    kind="primary"
    label={label}
    asks={tr('Has the money gone out? The books say so from now on, and nothing takes that back.')}
    sends={`POST /payments/${paymentId}/refund`}
    doing={tr('give money back')}
    send={(keyed) =>
      // Stands in the shop's books, in English like the other reasons that the application writes.
      refundPayment(paymentId, { amountPaise, reason: 'Vehicle booking cancelled' }, keyed)
    }
    tell={() => formatPaise(amountPaise)}
  />
)
