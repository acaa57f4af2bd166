/*
 * Takes an enquiry further in three separate ways: note a follow-up or test drive, turn it into a
 * booking, or mark it lost with a reason. The first and last patch the enquiry, while the booking
 * posts a new deal that carries the enquiry's id. Each has its own form and button, so one can be
 * sent without the others.
 */
import { todayIso } from '#/billing/calendarDay'
import { tr } from '#/i18n/tr'
import { filled } from '#/ui/form/filled'
import { Boxes } from '#/desks/kit/Boxes'
import { CancelWithReason } from '#/desks/kit/CancelWithReason'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { createVehicleDeal, updateVehicleEnquiry, type VehicleEnquiry } from '../client'
import { BOOKING_MONEY, FOLLOW_UP } from '../rules/boxes'
import { dealWords } from './dealWords'

const SHORTEST_REASON = 3

interface EnquiryFormProps {
  e: VehicleEnquiry
}

/** How an enquiry goes on: a test drive, a booking, or none. */
export const EnquiryForm = ({ e }: EnquiryFormProps) => (
  <>
    <FollowUp e={e} />
    <MakeBooking e={e} />
    <CancelWithReason
      label={tr('Mark lost')}
      question={tr('Why lost')}
      least={SHORTEST_REASON}
      most={200}
      sends={`PATCH /vehicle-enquiries/${e.id}`}
      record="lost"
      doing={tr('log enquiries')}
      send={(lostReason, keyed) =>
        updateVehicleEnquiry(e.id, { status: 'LOST', lostReason }, keyed)
      }
    />
  </>
)

function FollowUp({ e }: EnquiryFormProps) {
  const form = useDeskForm({
    sends: `PATCH /vehicle-enquiries/${e.id}`,
    fields: FOLLOW_UP,
    start: e,
    doing: tr('log enquiries'),
    // A test drive day moves an OPEN enquiry to TEST_DRIVE in the same request. With any other
    // status the day is sent without a status, so a LOST enquiry is not reopened by it.
    send: (changes, keyed) =>
      updateVehicleEnquiry(
        e.id,
        { ...changes, ...(changes.testDriveOn && e.status === 'OPEN' && { status: 'TEST_DRIVE' }) },
        keyed,
      ),
  })
  return (
    <>
      <Boxes of={form} names={['followUpOn', 'testDriveOn', 'testDriveVehicle']} />
      <Boxes of={form} names={['testDriveDone', 'feedback']} />
      <FormFoot form={form} />
    </>
  )
}

function MakeBooking({ e }: EnquiryFormProps) {
  // The enquiry's id is the record, where AddDeal has 'new' for the same request.
  const form = useDeskForm({
    sends: 'POST /vehicle-deals',
    record: e.id,
    fields: BOOKING_MONEY,
    doing: tr('take bookings'),
    // Only the money is typed here: name, phone and today's date are filled in, and what the
    // person was interested in becomes the deal's notes, not its make or model. Null phone or
    // interest goes into filled as ''.
    send: (money, keyed) =>
      createVehicleDeal(
        {
          ...money,
          customerName: e.name,
          bookedOn: todayIso(),
          enquiryId: e.id,
          ...filled({ customerPhone: e.phone ?? '', notes: e.interest ?? '' }),
        },
        keyed,
      ),
    tell: dealWords,
  })
  return (
    <>
      <Boxes of={form} names={['bookingRs']} />
      {form.values.bookingRs !== null && <Boxes of={form} names={['bookingMode']} />}
      <FormFoot form={form} label={tr('Make a booking')} />
    </>
  )
}
