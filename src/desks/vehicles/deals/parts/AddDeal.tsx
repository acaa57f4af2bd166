/*
 * Takes a new booking, dated today unless the day is changed, and posts it as a deal. The boxes
 * shared with editing come from DealBoxes, and this form adds the booking day.
 */
import { todayIso } from '#/billing/calendarDay'
import { tr } from '#/i18n/tr'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { createVehicleDeal } from '../client'
import { NEW_DEAL } from '../rules/boxes'
import { sentKit } from '../rules/kit'
import { dealWords } from './dealWords'
import { DealBoxes } from './DealBoxes'

/** A customer books a vehicle, and pays something on it. */
export function AddDeal() {
  const form = useDeskForm({
    sends: 'POST /vehicle-deals',
    record: 'new',
    fields: NEW_DEAL,
    start: { bookedOn: todayIso() },
    doing: tr('take bookings'),
    // Kit rows go through sentKit on the way out, and the other values go as the form holds them.
    send: (deal, keyed) => createVehicleDeal({ ...deal, kit: sentKit(deal.kit) }, keyed),
    tell: dealWords,
  })
  // bookingRs is null while no amount is entered, so how the money came is asked once there is
  // some.
  return (
    <>
      <DealBoxes
        of={form}
        hasNewMoney={form.values.bookingRs !== null}
        bookedOn={<Boxes of={form} names={['bookedOn']} />}
      />
      <FormFoot form={form} label={tr('Save booking')} />
    </>
  )
}
