/*
 * Shows the floor's bookings with what can be done about each, and below them the form for a new
 * one. Ending a booking or adding one is saved from here and then refreshes the door. An arrival
 * saves nothing yet: the booking is handed to `onArrived` as a party, and the parent goes on to
 * seat it.
 */
import { tr, trf } from '#/i18n/tr'
import { Section } from '#/ui/doc/Section'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { shortWhen } from '#/ui/page/shortWhen'
import { patchReservation } from '../client'
import { SmallDeed } from '../parts/SmallDeed'
import { reservationHoldsNow, reservationOverdue } from '../rules/bookings'
import type { FloorBooking } from '../types/floor'
import { BookingForm } from './BookingForm'
import { Guest } from './Guest'
import type { Party } from './SeatParty'
import type { useDoor } from './useDoor'

/**
 * The door comes from the parent and is not opened here, so this list shares its floor, clock and
 * connection with whatever else the parent shows.
 */
interface BookingsProps {
  door: ReturnType<typeof useDoor>
  onArrived: (party: Party) => void
}

/**
 * Lateness is tested first, so it wins where a booking is both overdue and still holding its
 * table. False means neither applies, which the list of facts accepts beside text.
 */
function stateOf(reservedFor: string, now: number): string | false {
  const at = Date.parse(reservedFor)
  if (reservationOverdue(at, now)) return tr('Did not come yet')
  return reservationHoldsNow(at, now) && tr('Table held now')
}

export function Bookings({ door, onArrived }: BookingsProps) {
  // Without a floor the list is empty and reads as no bookings, so the parent shows this only once
  // a floor is there.
  const bookings = door.floor?.reservations ?? []
  // The promise is dropped on purpose: the buttons and the form do not wait for the new list.
  const refresh = () => void door.refresh()
  return (
    <>
      <Section>{tr('Table bookings')}</Section>
      {bookings.length === 0 && <Body>{tr('No bookings.')}</Body>}
      {bookings.map((booking) => (
        <Guest
          key={booking.id}
          name={booking.guestName}
          when={shortWhen(booking.reservedFor)}
          facts={[
            trf('{0} people', booking.partySize),
            door.placeOf(booking.tableId),
            booking.phone,
            booking.note,
            stateOf(booking.reservedFor, door.now),
          ]}
        >
          <Btn
            small
            label={tr('Guest arrived')}
            disabled={!door.online}
            onPress={() => onArrived({ kind: 'booking', ...booking })}
          />
          <EndBooking
            booking={booking}
            status="NO_SHOW"
            label={tr('Did not show up')}
            onSaved={refresh}
          />
          <EndBooking
            booking={booking}
            status="CANCELLED"
            label={tr('Cancel booking')}
            onSaved={refresh}
          />
        </Guest>
      ))}
      <BookingForm tables={door.tables} placeOf={door.placeOf} onSaved={refresh} />
    </>
  )
}

/**
 * The label and the status are given separately, so each use has to keep the two in agreement.
 */
interface EndBookingProps {
  booking: FloorBooking
  status: 'NO_SHOW' | 'CANCELLED'
  label: string
  onSaved: () => void
}

/**
 * Both buttons of a booking send to the same path, so the status serves as the record that tells
 * the two deeds apart. The same value goes into the request, which keeps the deed and its effect
 * in step.
 */
const EndBooking = ({ booking: { id }, status, label, onSaved }: EndBookingProps) => (
  <SmallDeed
    label={label}
    sends={`PATCH /restaurant/reservations/${id}`}
    record={status}
    doing={tr('book tables')}
    send={(keyed) => patchReservation(id, { status }, keyed)}
    onSaved={onSaved}
  />
)
