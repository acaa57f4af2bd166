/*
 * A card that books an appointment or puts a walk-in into the queue. The boxes feed `useDeskForm`,
 * whose `check` names what is missing and whose `send` builds the request for
 * `salonAddAppointment`. If the server answers that the time and stylist are taken, the form
 * remembers that pair, the button changes to "Book it anyway", and sending the same pair again
 * confirms the clash.
 */
import { useState } from 'react'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { ServicePick } from '#/desks/kit/ServicePick'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { CustomerField } from '#/documents/parts/CustomerField'
import { tr } from '#/i18n/tr'
import { ApiError, codeOf } from '#/net/errors'
import { Card } from '#/ui/doc/Card'
import { FormLabel } from '#/ui/form/FormLabel'
import { salonAddAppointment } from '../client'
import { APPOINTMENT } from '../rules/boxes'

interface AddAppointmentProps {
  /**
   * A walk-in has no time: the box is hidden, the check skips it and no `startTime` is sent. The
   * form also starts empty then, instead of at 11:00.
   */
  isWalkIn: boolean
  /**
   * Goes into the request as given; the user cannot change it on this card.
   */
  day: string
}

/**
 * The name and phone boxes show only while no customer is chosen, since a chosen customer already
 * says who is coming.
 */
export function AddAppointment({ isWalkIn, day }: AddAppointmentProps) {
  /** For which time and stylist the user knows that they are taken. */
  const [clash, setClash] = useState('')
  // `fields` defines the boxes that the JSX below picks by name, so a name used there has to exist
  // in `APPOINTMENT`.
  const form = useDeskForm({
    sends: 'POST /salon/appointments',
    record: isWalkIn ? 'walkIn' : 'booking',
    fields: APPOINTMENT,
    start: isWalkIn ? {} : { startTime: '11:00' },
    doing: tr('book appointments'),
    // Returns the message for the first thing missing, or null when the form may be sent.
    check: ({ customer, clientName, startTime }) => {
      // One of the two is enough; if both are filled, `send` uses the customer and leaves the
      // typed name out.
      if (!customer && !clientName) return tr('Choose the customer, or type a name.')
      return !isWalkIn && !startTime ? tr('Type the time like 17:30.') : null
    },
    // Optional parts are spread in only when filled, so an empty one is absent from the request. A
    // time typed as `9:30` is padded to `09:30`. `more` carries the remaining boxes, such as the
    // stylist, unchanged.
    send: async ({ customer, clientName, startTime, service, ...more }, keyed) => {
      // Identifies what the user is asking for. After a refusal of `11:00 Raju`, a second send of
      // the same pair carries `confirmClash`; changing the time to 12:00 makes a different text,
      // so the request goes without it and the server can refuse again.
      const asked = `${startTime} ${more.stylist}`
      try {
        return await salonAddAppointment(
          {
            ...more,
            day,
            walkIn: isWalkIn,
            ...(!isWalkIn && startTime && { startTime: startTime.padStart(5, '0') }),
            ...(customer ? { contactId: customer.serverId } : clientName ? { clientName } : {}),
            ...(service && { serviceItemId: service.id }),
            ...(clash === asked && { confirmClash: true }),
          },
          keyed,
        )
      } catch (error) {
        // Other failures must not set the clash, or the button would offer to book anyway for an
        // error that confirming cannot solve.
        const isClash = error instanceof ApiError && codeOf(error.details) === 'APPOINTMENT_CLASH'
        if (isClash) setClash(asked)
        // Thrown again in every case, so that the form learns that the sending failed. Swallowing
        // a clash here would let `send` finish as though the booking had been made.
        throw error
      }
    },
  })
  const customer = form.of('customer')
  const service = form.of('service')
  const { startTime, stylist } = form.values
  // Has to build the same text as `asked` in `send`, or the button label and the confirmation
  // drift apart. `?? undefined` makes a null box read as "undefined", as a left-out value does
  // there. Editing the time or stylist makes this false again with no need to reset `clash`.
  const isClash = clash !== '' && clash === `${startTime ?? undefined} ${stylist ?? undefined}`
  return (
    <Card gap={6}>
      <FormLabel>{tr('Client (if already a customer)')}</FormLabel>
      <CustomerField
        value={customer.value}
        onChange={customer.onChange}
        onEmpty={() => customer.onChange(null)}
        disabled={form.busy}
      />
      {!customer.value && <Boxes of={form} names={['clientName', 'phone']} />}
      {!isWalkIn && <Boxes of={form} names={['startTime']} />}
      <ServicePick
        label={tr('Service')}
        hint={tr('— any —')}
        isOptional
        value={service.value?.id ?? null}
        name={service.value?.name}
        onChange={(_id, chosen) => service.onChange(chosen)}
      />
      <Boxes of={form} names={['stylist']} />
      <FormFoot
        form={form}
        label={isWalkIn ? tr('Add to the queue') : isClash ? tr('Book it anyway') : tr('Book it')}
      />
    </Card>
  )
}
