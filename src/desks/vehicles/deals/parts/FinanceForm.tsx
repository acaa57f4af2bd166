/*
 * Keeps the financer and loan of a deal, and records the loan money as it comes in. These are two
 * forms with two requests: the loan patches the deal, and a disbursal is posted to it. The second
 * appears while the financer owes something.
 */
import { formatPaise, paiseToInput } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { KV } from '#/ui/doc/KV'
import { disburseVehicleDeal, updateVehicleDeal } from '../client'
import { DISBURSAL, LOAN } from '../rules/boxes'
import type { PanelProps } from './DealPanel'

/** Who lends the customer how much, and what of it has come. */
export function FinanceForm({ v }: PanelProps) {
  // EditDeal patches the same path and is mounted beside this form in DealPanel, and the record
  // 'loan' marks this one. A loan of 0 starts as an empty box.
  const form = useDeskForm({
    sends: `PATCH /vehicle-deals/${v.id}`,
    record: 'loan',
    fields: LOAN,
    start: { financer: v.financer, loanRs: v.loanPaise > 0 ? paiseToInput(v.loanPaise) : null },
    began: v.updatedAt,
    doing: tr('take bookings'),
    send: (loan, keyed) => updateVehicleDeal(v.id, loan, keyed),
  })
  // While money is owed, the button for the loan steps back to ghost beside the one that records a
  // payment.
  return (
    <>
      <Boxes of={form} names={['financer', 'loanRs']} />
      <FormFoot form={form} kind={v.financerOwesPaise > 0 ? 'ghost' : 'primary'} />
      {v.financerOwesPaise > 0 && <Disbursal v={v} />}
    </>
  )
}

function Disbursal({ v }: PanelProps) {
  const form = useDeskForm({
    sends: `POST /vehicle-deals/${v.id}/disbursal`,
    fields: DISBURSAL,
    doing: tr('record payments'),
    send: ({ amountRs }, keyed) => disburseVehicleDeal(v.id, amountRs, keyed),
    // The sum told is the one in the server's answer, so it is what is still owed after this
    // payment, unlike the sum from v above the box.
    tell: ({ financerOwesPaise }) => `${tr('Financer owes')} ${formatPaise(financerOwesPaise)}`,
  })
  return (
    <>
      <KV strong label={tr('Financer owes')} value={formatPaise(v.financerOwesPaise)} />
      <Boxes of={form} names={['amountRs']} />
      <FormFoot form={form} label={tr('Record loan money')} />
    </>
  )
}
