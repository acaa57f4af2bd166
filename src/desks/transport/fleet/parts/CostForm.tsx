import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import { createExpense, type Expense } from '#/documents/purchases/expenses/client'
import { indiaDay } from '#/billing/indiaDay'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { useBooking } from '#/ui/page/useBooking'
import { amountOf } from '#/desks/transport/rules/amountOf'
import type { PayMode } from '../records'
import { FLEET_PAY_MODES, TRIP_COST_CATEGORIES } from '../rules/fleetWords'
import { AmountInput } from './AmountInput'
import { Choice } from './Choice'
import { FormFoot } from './FormFoot'
import { useTypedForm } from './useTypedForm'

interface CostFormProps {
  /** The expense is tagged with it, which makes it one of the trip's. */
  tripNo: string
  onAdded: () => Promise<void>
}

export function CostForm({ tripNo, onAdded }: CostFormProps) {
  const [category, setCategory] = useState<string>(TRIP_COST_CATEGORIES[0])
  const [amount, setAmount] = useState('')
  const [mode, setMode] = useState<PayMode>('CASH')
  const form = useBooking<Expense>({
    form: `cost of trip ${tripNo}`,
    doing: tr('record an expense'),
    tell: ({ totalPaise }) => formatPaise(totalPaise),
  })
  useTypedForm({ amount }, () => setAmount(''))
  const paise = amountOf(amount)
  const add = async () => {
    if (!paise) return
    const added = await form.book((keyed) =>
      createExpense(
        {
          expenseDate: indiaDay(),
          category,
          paymentSource: mode,
          taxablePaise: paise,
          gstRateBps: 0,
          vehicleNo: tripNo,
        },
        keyed,
      ),
    )
    if (!added) return
    setAmount('')
    await onAdded()
  }
  return (
    <Card gap={8}>
      <Choice
        of={TRIP_COST_CATEGORIES.map((word) => [word, word] as const)}
        value={category}
        onChange={setCategory}
      />
      <AmountInput
        label={tr('Amount (₹)')}
        value={amount}
        onChange={(typed) => {
          form.clear()
          setAmount(typed)
        }}
      />
      <Choice of={FLEET_PAY_MODES} value={mode} onChange={setMode} />
      <FormFoot
        label={tr('Add this cost')}
        form={form}
        disabled={!paise}
        onPress={() => void add()}
      />
    </Card>
  )
}
