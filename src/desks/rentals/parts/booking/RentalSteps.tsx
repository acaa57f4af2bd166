/*
 * Shows the steps that a booking may take next, as nextRentalSteps gives them, and carries out two
 * of them. Going out first settles a starting time, then opens a sheet where the time can be
 * changed before it is saved. Cancelling asks for a reason and writes the status directly. A
 * return is handed to the caller through onReturn, because it needs a form of its own.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { askWay, sinceWhen } from '#/desks/kit/askWay'
import { CancelWithReason } from '#/desks/kit/CancelWithReason'
import { FormFoot } from '#/desks/kit/FormFoot'
import { FormSheet } from '#/desks/kit/FormSheet'
import { useAgain } from '#/desks/kit/useDeed'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Section } from '#/ui/doc/Section'
import { Words } from '#/ui/Words'
import { setRentalStatus } from '../../client'
import type { RentalBooking } from '../../rules/booking'
import { GONE_OUT } from '../../rules/fields'
import { isOutLate, nextRentalSteps } from '../../rules/rental'
import { isFuture } from '../../rules/times'
import { TimeBox } from '../form/TimeBox'
import { timeText } from '../rentalTexts'

interface RentalStepsProps {
  booking: RentalBooking
  onReturn: () => void
}

/** Moves a booking on: out, back, or off before it went. */
export function RentalSteps({ booking, onReturn }: RentalStepsProps) {
  const { id, status, number, outAt, depositHeldPaise } = booking
  // Going out and cancelling write to this same path. The record, OUT or CANCELLED, is what keeps
  // the two apart.
  const sends = `POST /rentals/${id}/status` as const
  const isRefused = useAgain(sends, 'OUT') !== undefined
  // Does two jobs: null keeps the sheet shut, and a time opens it with that time filled in. If
  // useAgain still has something for OUT, the sheet is open from the start with the planned time.
  // The sheet also asks for status BOOKED, so it goes away once the booking has moved on, even
  // with a time still set here.
  const [goneAt, setGoneAt] = useState(isRefused ? outAt : null)
  const steps = nextRentalSteps(status, Boolean(booking.invoiceId))
  if (steps.length === 0) return null
  const goOut = () => {
    const now = new Date().toISOString()
    // Pressed in time, the sheet starts from now. Pressed late, the user is asked first, because
    // the rent is counted from this time: planned for 12 January 10:00 and pressed on 13 January
    // 12:00, taking now would drop 26 hours.
    if (!isOutLate(booking, now)) return setGoneAt(now)
    const asks = trf('This was to go out on {0}. Since when are the goods out?', timeText(outAt))
    askWay(tr('Mark the goods out'), asks, sinceWhen(outAt, now, timeText), setGoneAt)
  }
  return (
    <>
      <Section>{tr('NEXT STEP')}</Section>
      <View style={{ gap: 8, marginBottom: 8 }}>
        {steps.includes('OUT') && <Btn label={tr('Mark the goods out')} onPress={goOut} />}
        {steps.includes('RETURNED') && <Btn label={tr('Record the return')} onPress={onReturn} />}
        {steps.includes('CANCELLED') && (
          <CancelWithReason
            sends={sends}
            record="CANCELLED"
            label={tr('Cancel the booking')}
            question={tr('Say why the booking is cancelled')}
            note={
              depositHeldPaise > 0
                ? tr('The deposit stays here until you give it back.')
                : undefined
            }
            doing={tr('change bookings')}
            tell={() => number}
            onSaved={() => undefined}
            send={(reason, keyed) => setRentalStatus(id, 'CANCELLED', { reason }, keyed)}
          />
        )}
      </View>
      {goneAt && status === 'BOOKED' && (
        <FormSheet title={tr('Mark the goods out')} onClose={() => setGoneAt(null)}>
          <GoneOutForm booking={booking} goneAt={goneAt} />
        </FormSheet>
      )}
    </>
  )
}

interface GoneOutFormProps {
  booking: RentalBooking
  /**
   * An ISO time, and merely the starting value of the box; what the user leaves in the box is what
   * gets sent.
   */
  goneAt: string
}

/**
 * Mounted when a time has been settled, so the form can take it as its start.
 */
function GoneOutForm({ booking: { id, number }, goneAt }: GoneOutFormProps) {
  const form = useDeskForm({
    sends: `POST /rentals/${id}/status`,
    record: 'OUT',
    fields: GONE_OUT,
    start: { wentOutAt: goneAt },
    doing: tr('change bookings'),
    // An empty time passes this check, which refuses nothing but a time later than the phone's
    // clock at that moment.
    check: ({ wentOutAt }) =>
      wentOutAt && isFuture(wentOutAt, Date.now())
        ? tr('The goods cannot have gone out in the future')
        : null,
    send: ({ wentOutAt }, keyed) => setRentalStatus(id, 'OUT', { wentOutAt }, keyed),
    tell: () => number,
  })
  return (
    <>
      <TimeBox {...form.of('wentOutAt')} />
      <Words>{tr('The rent is counted from this time.')}</Words>
      <FormFoot form={form} label={tr('Goods are out')} />
    </>
  )
}
