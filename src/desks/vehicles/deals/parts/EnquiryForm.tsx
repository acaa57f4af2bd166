import { todayIso } from '#/billing/calendarDay'
import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Chips } from '#/ui/doc/Chips'
import { useBooking } from '#/ui/page/useBooking'
import { filled } from '#/ui/form/filled'
import { Err } from '#/desks/vehicles/parts/register/Err'
import { FormFoot } from '#/desks/vehicles/parts/register/FormFoot'
import type { FormEvents } from '#/desks/vehicles/parts/register/Register'
import { TextBox } from '#/desks/vehicles/parts/register/TextBox'
import { useRun } from '#/desks/vehicles/parts/register/useRun'
import { useTexts } from '#/desks/vehicles/parts/register/useTexts'
import {
  createVehicleDeal,
  updateVehicleEnquiry,
  type VehicleDeal,
  type VehicleEnquiry,
} from '../client'
import type { BookingMode } from '../rules/deal'
import { ModeChips } from './ModeChips'

const SHORTEST_REASON = 3

interface EnquiryFormProps extends FormEvents {
  e: VehicleEnquiry
}

/** How an enquiry goes on: a test drive, a booking, or none. */
export const EnquiryForm = (props: EnquiryFormProps) => (
  <>
    <FollowUp {...props} />
    <MakeBooking {...props} />
    <Loss {...props} />
  </>
)

function FollowUp({ e, onTyped, onDone }: EnquiryFormProps) {
  const { busy, error, run } = useRun(onDone)
  const { values, put } = useTexts(
    {
      followUpOn: e.followUpOn ?? '',
      testDriveOn: e.testDriveOn ?? '',
      testDriveVehicle: e.testDriveVehicle ?? '',
      testDriveDone: e.testDriveDone,
      feedback: e.feedback ?? '',
    },
    onTyped,
  )
  const save = () =>
    updateVehicleEnquiry(e.id, {
      followUpOn: values.followUpOn.trim() || null,
      testDriveOn: values.testDriveOn.trim() || null,
      testDriveVehicle: values.testDriveVehicle.trim() || null,
      testDriveDone: values.testDriveDone,
      feedback: values.feedback.trim() || null,
      ...(values.testDriveOn.trim() && e.status === 'OPEN' && { status: 'TEST_DRIVE' }),
    })
  return (
    <>
      <TextBox
        kind="day"
        label={tr('Follow up on')}
        example="2026-11-09"
        value={values.followUpOn}
        onChange={(followUpOn) => put({ followUpOn })}
      />
      <TextBox
        kind="day"
        label={tr('Test drive on')}
        example="2026-11-09"
        value={values.testDriveOn}
        onChange={(testDriveOn) => put({ testDriveOn })}
      />
      <TextBox
        label={tr('Test drive vehicle')}
        max={60}
        value={values.testDriveVehicle}
        onChange={(testDriveVehicle) => put({ testDriveVehicle })}
      />
      <Chips
        options={[
          ['no', tr('Test drive not done')],
          ['yes', tr('Test drive done')],
        ]}
        value={values.testDriveDone ? 'yes' : 'no'}
        onChange={(answer) => put({ testDriveDone: answer === 'yes' })}
      />
      <TextBox
        label={tr('What they said')}
        max={300}
        value={values.feedback}
        onChange={(feedback) => put({ feedback })}
      />
      <FormFoot busy={busy} problem={error} onSave={() => run(save)} />
    </>
  )
}

function MakeBooking({ e, onTyped, onDone }: EnquiryFormProps) {
  const { values, put } = useTexts<{ bookingRs: string; mode: BookingMode }>(
    { bookingRs: '', mode: 'CASH' },
    onTyped,
  )
  const { busy, problem, book } = useBooking<VehicleDeal>({
    doing: tr('take bookings'),
    tell: ({ customerName, bookingPaise }) => `${customerName}, ${formatPaise(bookingPaise)}`,
  })
  const { bookingRs, mode } = values
  const hasMoney = bookingRs.trim() !== ''
  const save = async () => {
    const deal = {
      customerName: e.name,
      bookedOn: todayIso(),
      enquiryId: e.id,
      ...filled({ customerPhone: e.phone ?? '', bookingRs, notes: e.interest ?? '' }),
      ...(hasMoney && { bookingMode: mode }),
    }
    if (await book((keyed) => createVehicleDeal(deal, keyed))) onDone()
  }
  return (
    <>
      <TextBox
        kind="money"
        label={tr('Booking amount (Rs)')}
        value={bookingRs}
        onChange={(text) => put({ bookingRs: text })}
      />
      {hasMoney && <ModeChips value={mode} onChange={(next) => put({ mode: next })} />}
      <FormFoot
        label={tr('Make a booking')}
        busy={busy}
        problem={problem}
        onSave={() => void save()}
      />
    </>
  )
}

function Loss({ e, onTyped, onDone }: EnquiryFormProps) {
  const { online } = useConnection()
  const { values, put } = useTexts({ reason: e.lostReason ?? '' }, onTyped)
  const { busy, error, run } = useRun(onDone)
  const lostReason = values.reason.trim()
  return (
    <>
      <TextBox
        label={tr('Why lost')}
        max={200}
        value={values.reason}
        onChange={(reason) => put({ reason })}
      />
      <Err text={error} />
      <BtnRow>
        <Btn
          flex={1}
          kind="danger"
          label={tr('Mark lost')}
          disabled={busy || !online || lostReason.length < SHORTEST_REASON}
          onPress={() => run(() => updateVehicleEnquiry(e.id, { status: 'LOST', lostReason }))}
        />
      </BtnRow>
    </>
  )
}
