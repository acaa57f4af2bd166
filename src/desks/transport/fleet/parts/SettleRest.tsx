import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { useBooking } from '#/ui/page/useBooking'
import { amountOf } from '#/desks/transport/rules/amountOf'
import { settleFleetDriver } from '../client'
import type { AdvanceSheet } from '../records'
import { AmountInput } from './AmountInput'
import { FormFoot } from './FormFoot'
import { useTypedForm } from './useTypedForm'

interface SettleRestProps {
  tripId: string
  /** Above zero the driver still holds it, below the shop owes it to him. */
  differencePaise: number
  onChanged: () => Promise<void>
}

/** What was left when a driver settled, and comes or goes on another day. */
export function SettleRest({ tripId, differencePaise, onChanged }: SettleRestProps) {
  const [amount, setAmount] = useState('')
  const form = useBooking<AdvanceSheet>({
    form: `rest of trip ${tripId}`,
    doing: tr('settle the driver'),
    tell: ({ advancesPaise }) => formatPaise(advancesPaise),
  })
  useTypedForm({ amount }, () => setAmount(''))
  const paise = amountOf(amount)
  const isHis = differencePaise < 0
  const settle = async () => {
    if (!paise) return
    const sent = { returnedPaise: isHis ? 0 : paise, paidPaise: isHis ? paise : 0 }
    const done = await form.book((keyed) => settleFleetDriver(tripId, sent, keyed))
    if (!done) return
    setAmount('')
    await onChanged()
  }
  return (
    <>
      <AmountInput
        label={isHis ? tr('Paid to him now (₹)') : tr('Cash he gave back (₹)')}
        value={amount}
        onChange={(typed) => {
          form.clear()
          setAmount(typed)
        }}
      />
      <FormFoot label={tr('Settle')} form={form} disabled={!paise} onPress={() => void settle()} />
    </>
  )
}
