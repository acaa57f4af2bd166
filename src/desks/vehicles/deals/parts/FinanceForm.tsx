import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { paiseText } from '#/sell/issued/change/rules/recordStart'
import { KV } from '#/ui/doc/KV'
import { useBooking } from '#/ui/page/useBooking'
import { FormFoot } from '#/desks/vehicles/parts/register/FormFoot'
import { TextBox } from '#/desks/vehicles/parts/register/TextBox'
import { useEdit } from '#/desks/vehicles/parts/register/useEdit'
import { useTexts } from '#/desks/vehicles/parts/register/useTexts'
import { disburseVehicleDeal, updateVehicleDeal, type VehicleDeal } from '../client'
import type { PanelProps } from './DealPanel'

/** Who lends the customer how much, and what of it has come. */
export function FinanceForm(props: PanelProps) {
  const { v, onTyped } = props
  const { values, put } = useTexts(
    { financer: v.financer ?? '', loan: v.loanPaise > 0 ? paiseText(v.loanPaise) : '' },
    onTyped,
  )
  const { busy, error, save } = useEdit(v, props)
  return (
    <>
      <TextBox
        label={tr('Financer')}
        max={80}
        value={values.financer}
        onChange={(financer) => put({ financer })}
      />
      <TextBox
        kind="money"
        label={tr('Loan amount (Rs)')}
        value={values.loan}
        onChange={(loan) => put({ loan })}
      />
      <FormFoot
        busy={busy}
        problem={error}
        onSave={() =>
          save((began) =>
            updateVehicleDeal(
              v.id,
              { financer: values.financer.trim() || null, loanRs: values.loan.trim() || '0' },
              began,
            ),
          )
        }
      />
      {v.financerOwesPaise > 0 && <Disbursal {...props} />}
    </>
  )
}

function Disbursal({ v, onTyped, onDone }: PanelProps) {
  const [amount, setAmount] = useState('')
  const { busy, problem, book } = useBooking<VehicleDeal>({
    doing: tr('record payments'),
    tell: ({ financerOwesPaise }) => `${tr('Financer owes')} ${formatPaise(financerOwesPaise)}`,
  })
  const save = async () => {
    if (await book((keyed) => disburseVehicleDeal(v.id, amount.trim(), keyed))) onDone()
  }
  return (
    <>
      <KV strong label={tr('Financer owes')} value={formatPaise(v.financerOwesPaise)} />
      <TextBox
        kind="money"
        label={tr('Received in the bank (Rs)')}
        value={amount}
        onChange={(text) => {
          setAmount(text)
          onTyped()
        }}
      />
      <FormFoot
        label={tr('Record loan money')}
        busy={busy}
        problem={problem}
        disabled={amount.trim() === ''}
        onSave={() => void save()}
      />
    </>
  )
}
