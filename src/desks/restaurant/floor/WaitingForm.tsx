/*
 * Takes down a party for the waiting list, starting from two people, and calls onSaved once it is
 * stored.
 */
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { whole } from '#/desks/kit/rules/fields'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trk } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { createWaiting } from '../client'
import { PARTY } from './BookingForm'

/**
 * The guest's fields are those of PARTY in BookingForm, so a change there changes this form as
 * well.
 */
const WAITING = { ...PARTY, quotedMinutes: whole(trk('Wait told (minutes)'), 3) }

/** Somebody who stands at the door. */
export function WaitingForm({ onSaved }: { onSaved: () => void }) {
  const form = useDeskForm({
    sends: 'POST /restaurant/waiting',
    record: 'new',
    fields: WAITING,
    start: { partySize: 2 },
    doing: tr('change the waiting list'),
    // An empty phone or wait is sent as null and not left out; the other fields go on as typed.
    send: ({ phone = null, quotedMinutes = null, ...party }, keyed) =>
      createWaiting({ ...party, phone, quotedMinutes }, keyed),
    onSaved,
  })
  return (
    <Card>
      <Boxes of={form} names={['guestName', 'phone', 'partySize', 'quotedMinutes']} />
      <FormFoot form={form} label={tr('Add to the waiting list')} />
    </Card>
  )
}
