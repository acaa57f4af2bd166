/*
 * Shows what a person is due and sends the settlement of it, either paid out or adjusted in their
 * khata. The sheet wraps the form, and the mode picked in the form decides the boxes, the button
 * label and what is sent.
 */
import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { FormSheet } from '#/desks/kit/FormSheet'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { settleCommission } from '#/desks/vehicles/client'
import { SETTLEMENT } from '#/desks/vehicles/rules/boxes'
import { Body } from '#/ui/page/Body'
import type { SheetProps } from './LimitSheet'

/** Pays a commission, in money or off what the person owes the shop. */
export const SettleSheet = ({ row, onClose }: SheetProps) => (
  <FormSheet title={`${tr('Commission due')} · ${row.name}`} onClose={onClose}>
    <SettleForm row={row} />
  </FormSheet>
)

function SettleForm({ row: { contactId, duePaise } }: Pick<SheetProps, 'row'>) {
  // The amount starts at what is due, but not below zero: a duePaise of -5000 starts the box at 0,
  // while the line above the boxes still shows the negative sum.
  const form = useDeskForm({
    sends: 'POST /auto/commission/settle',
    record: contactId,
    fields: SETTLEMENT,
    start: { amountPaise: Math.max(0, duePaise) },
    doing: tr('pay commission'),
    // paymentSource is taken out and put back for mode PAID alone, so a source picked before
    // switching to another mode is not sent.
    send: ({ paymentSource, ...settlement }, keyed) =>
      settleCommission(
        { ...settlement, contactId, ...(settlement.mode === 'PAID' && { paymentSource }) },
        keyed,
      ),
    tell: ({ amountPaise }) => formatPaise(amountPaise),
  })
  const isPaid = form.values.mode === 'PAID'
  return (
    <>
      <Body strong>{formatPaise(duePaise)}</Body>
      <Boxes of={form} names={['amountPaise', 'mode']} />
      {isPaid && <Boxes of={form} names={['paymentSource']} />}
      <FormFoot form={form} label={isPaid ? tr('Pay commission') : tr('Adjust in khata')} />
    </>
  )
}
