import { useState } from 'react'
import { View } from 'react-native'
import { CancelWithReason } from '#/desks/kit/CancelWithReason'
import { FormFoot } from '#/desks/kit/FormFoot'
import { FormSheet } from '#/desks/kit/FormSheet'
import { useAgain } from '#/desks/kit/useDeed'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Section } from '#/ui/doc/Section'
import { Words } from '#/ui/Words'
import { setRentalStatus } from '../../client'
import type { RentalBooking } from '../../rules/booking'
import { GONE_OUT } from '../../rules/fields'
import { nextRentalSteps } from '../../rules/rental'
import { isFuture } from '../../rules/times'
import { TimeBox } from '../form/TimeBox'

interface RentalStepsProps {
  booking: RentalBooking
  onReturn: () => void
}

/** Moves a booking on: out, back, or off before it went. */
export function RentalSteps({ booking, onReturn }: RentalStepsProps) {
  const { id, status, number, depositHeldPaise } = booking
  const sends = `POST /rentals/${id}/status` as const
  const [isGoing, setGoing] = useState(useAgain(sends, 'OUT') !== undefined)
  const steps = nextRentalSteps(status, Boolean(booking.invoiceId))
  if (steps.length === 0) return null
  return (
    <>
      <Section>{tr('NEXT STEP')}</Section>
      <View style={{ gap: 8, marginBottom: 8 }}>
        {steps.includes('OUT') && (
          <Btn label={tr('Mark the goods out')} onPress={() => setGoing(true)} />
        )}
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
      {isGoing && status === 'BOOKED' && (
        <FormSheet title={tr('Mark the goods out')} onClose={() => setGoing(false)}>
          <GoneOutForm booking={booking} />
        </FormSheet>
      )}
    </>
  )
}

function GoneOutForm({ booking: { id, number } }: { booking: RentalBooking }) {
  const [now] = useState(() => new Date().toISOString())
  const form = useDeskForm({
    sends: `POST /rentals/${id}/status`,
    record: 'OUT',
    fields: GONE_OUT,
    start: { wentOutAt: now },
    doing: tr('change bookings'),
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
