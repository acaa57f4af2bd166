/*
 * Logs an enquiry, with the day it was made starting at today.
 */
import { todayIso } from '#/billing/calendarDay'
import { tr } from '#/i18n/tr'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { createVehicleEnquiry } from '../client'
import { NEW_ENQUIRY } from '../rules/boxes'

export function AddEnquiry() {
  // createVehicleEnquiry is handed over as it is, because it takes the values and then the key.
  // The field names therefore have to match NewVehicleEnquiry.
  const form = useDeskForm({
    sends: 'POST /vehicle-enquiries',
    record: 'new',
    fields: NEW_ENQUIRY,
    start: { enquiredOn: todayIso() },
    doing: tr('log enquiries'),
    send: createVehicleEnquiry,
  })
  return (
    <>
      <Boxes of={form} names={['name', 'phone', 'interest', 'source', 'enquiredOn']} />
      <Boxes of={form} names={['followUpOn', 'notes']} />
      <FormFoot form={form} />
    </>
  )
}
