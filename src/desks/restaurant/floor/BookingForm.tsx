/*
 * Takes down a table booking, tests it against the booking rules and posts it. The field
 * definitions shape the values; `check` sees them while they may still be incomplete, and `send`
 * gets them for the request. Both build the moment with `momentOf`, so the time that was checked
 * is the time that is sent.
 */
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { atMost, day, needed, other, phone, time, whole, words } from '#/desks/kit/rules/fields'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trk } from '#/i18n/tr'
import type { RestTable } from '#/store/records/restaurant'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { createReservation } from '../client'
import { PARTY_MAX, reservationProblem } from '../rules/bookings'
import { shopDay } from '../rules/shopClock'

/**
 * Exported apart from the rest of the booking, so another form can ask for a party by the same
 * limits. The phone is not wrapped in `needed` and may stay empty.
 */
export const PARTY = {
  guestName: needed(words(trk('Guest name'), 191)),
  phone: phone(trk('Phone'), 40),
  partySize: needed(atMost(PARTY_MAX, whole(trk('Number of people'), 3))),
}

const BOOKING = {
  ...PARTY,
  day: needed(day(trk('Day'))),
  time: needed(time(trk('Booking time'))),
  tableId: other<string>(trk('Table')),
  note: words(trk('Note'), 300),
}

/**
 * Caps the chips, not the tables themselves: with 55 tables the first 40 can be picked.
 */
const MOST_TABLES = 40

/**
 * Pads the hour, since '9:30' would not parse as an ISO time: it becomes 'T09:30:00+05:30' after
 * the day. The fixed offset of India keeps the moment right on a phone set to another zone.
 */
const momentOf = (onDay: string, at: string): string => `${onDay}T${at.padStart(5, '0')}:00+05:30`

/** Writes down who comes later. The next booking is often of the same evening. */
export function BookingForm({
  tables,
  placeOf,
  onSaved,
}: {
  tables: readonly RestTable[]
  /** Hall and garden may each have a table 1. */
  placeOf: (tableId: string) => string | undefined
  onSaved: () => void
}) {
  // The name, phone and note are not among the kept fields, as they belong to one guest.
  const form = useDeskForm({
    sends: 'POST /restaurant/reservations',
    record: 'new',
    fields: BOOKING,
    start: { partySize: 2, day: shopDay(Date.now()), time: '20:00' },
    keeps: ['partySize', 'day', 'time', 'tableId'],
    doing: tr('book tables'),
    // Blank fields reach this as '' and 0, and a missing day or time makes `Date.parse` give NaN,
    // so `reservationProblem` has to cope with these. Without a chosen table the seats are
    // undefined.
    check: ({ guestName, partySize, day: onDay, time: at, tableId }) =>
      reservationProblem(
        {
          guestName: guestName ?? '',
          partySize: partySize ?? 0,
          reservedForMs: Date.parse(momentOf(onDay ?? '', at ?? '')),
        },
        Date.now(),
        tables.find(({ id }) => id === tableId)?.seats,
      ),
    // The defaults turn undefined into null, so the request names the empty fields instead of
    // dropping them from the JSON.
    send: ({ phone: number = null, tableId = null, note = null, ...booking }, keyed) =>
      createReservation(
        {
          guestName: booking.guestName,
          phone: number,
          partySize: booking.partySize,
          reservedFor: momentOf(booking.day, booking.time),
          tableId,
          note,
        },
        keyed,
      ),
    onSaved,
  })
  // Chips need a string, so '' stands for any table there and is turned back into null for the
  // form.
  const table = form.of('tableId')
  return (
    <Card>
      <Boxes of={form} names={['guestName', 'phone', 'partySize', 'day', 'time']} />
      <Chips
        options={[
          ['', tr('Any table')],
          ...tables
            .slice(0, MOST_TABLES)
            .map(({ id, name, seats }) => [id, `${placeOf(id) ?? name} (${seats})`] as const),
        ]}
        value={table.value ?? ''}
        onChange={(id) => table.onChange(id || null)}
      />
      <Boxes of={form} names={['note']} />
      <FormFoot form={form} label={tr('Book the table')} />
    </Card>
  )
}
