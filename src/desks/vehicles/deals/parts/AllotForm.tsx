/*
 * Puts one chassis number on a booking, typed or scanned. The deal comes from the panel around it,
 * and the answer to the post is the updated deal.
 */
import { tr } from '#/i18n/tr'
import { chassisFromScan, vinWarning } from '#/trade/rules/fieldScan'
import { FormFoot } from '#/desks/kit/FormFoot'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { Body } from '#/ui/page/Body'
import { allotVehicleDeal } from '../client'
import { ALLOTMENT } from '../rules/boxes'
import type { PanelProps } from './DealPanel'

/** Gives the customer one vehicle of the stock. */
export function AllotForm({ v }: PanelProps) {
  const form = useDeskForm({
    sends: `POST /vehicle-deals/${v.id}/allot`,
    fields: ALLOTMENT,
    doing: tr('take bookings'),
    send: ({ chassisNo }, keyed) => allotVehicleDeal(v.id, chassisNo, keyed),
  })
  // An empty box counts as '' for the check. The hint is advice about the number's shape: nothing
  // here ties it to the button.
  return (
    <>
      <TextBox {...form.of('chassisNo')} scan={chassisFromScan} />
      {vinWarning(form.values.chassisNo ?? '') !== null && (
        <Body dim>{tr('A full chassis number has 17 characters, without I, O and Q.')}</Body>
      )}
      <FormFoot form={form} label={tr('Allot this vehicle')} />
    </>
  )
}
