import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import { FormSheet } from '#/desks/kit/FormSheet'
import { GiveBack } from '#/desks/kit/GiveBack'
import { PaidDebts } from '#/desks/kit/PaidDebts'
import { refundPayment } from '#/money/payments/client'
import { useMayDo } from '#/desks/kit/useMaySend'
import { Btn } from '#/ui/doc/Btn'

interface RefundFormProps {
  label: string
  paymentId: string
  amountPaise: number
  cameBy: string
}

/** Money for a booking that was cancelled goes back, as it came or another way. */
export function RefundForm({ label, paymentId, amountPaise: heldPaise, cameBy }: RefundFormProps) {
  const [isOpen, setOpen] = useState(false)
  const sends = `POST /payments/${paymentId}/refund` as const
  if (!useMayDo(sends)) return null
  return (
    <>
      <Btn label={label} onPress={() => setOpen(true)} />
      {isOpen && (
        <FormSheet title={label} onClose={() => setOpen(false)}>
          <PaidDebts of={paymentId}>
            <GiveBack
              sends={sends}
              heldPaise={heldPaise}
              cameBy={cameBy}
              send={({ amountPaise = heldPaise, source }, keyed) =>
                // Stands in the shop's books, in English like the other reasons that the application writes.
                refundPayment(
                  paymentId,
                  { amountPaise, source, reason: 'Vehicle booking cancelled' },
                  keyed,
                )
              }
              tell={({ refunds }) => formatPaise(refunds.at(-1)?.amountPaise ?? heldPaise)}
            />
          </PaidDebts>
        </FormSheet>
      )}
    </>
  )
}
