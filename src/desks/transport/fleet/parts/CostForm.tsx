/*
 * Adds a cost to a trip by recording an ordinary expense. The form asks for the category, amount
 * and source of payment, and the rest is filled in when it is sent.
 */
import { formatPaise } from '#/billing/units'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { createExpense } from '#/documents/purchases/expenses/client'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { COST, today } from '../rules/boxes'

/** The expense is tagged with the trip's number, which makes it one of its costs. */
export function CostForm({ tripNo }: { tripNo: string }) {
  const form = useDeskForm({
    sends: 'POST /finance/expenses',
    record: tripNo,
    fields: COST,
    keeps: ['category', 'paymentSource'],
    doing: tr('record an expense'),
    // The fixed fields come after the form's and win over them: today's date, no GST, and the
    // trip's number in the field named vehicleNo, not a vehicle's.
    send: (cost, keyed) =>
      createExpense({ ...cost, expenseDate: today(), gstRateBps: 0, vehicleNo: tripNo }, keyed),
    tell: ({ totalPaise }) => formatPaise(totalPaise),
  })
  return (
    <Card>
      <Boxes of={form} names={['category', 'taxablePaise', 'paymentSource']} />
      <FormFoot form={form} label={tr('Add this cost')} />
    </Card>
  )
}
