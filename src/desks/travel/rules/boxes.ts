/*
 * Describes the boxes of the booking form: their labels, the sort of value they take and their
 * limits. `NewBooking` draws them by name, and `bookingProblem` takes its type from them. Most
 * keys are also field names of `NewTravelBooking` and are spread into the request unchanged, so
 * renaming one changes what is sent.
 */
import {
  aboveZero,
  atMost,
  choice,
  day,
  money,
  needed,
  other,
  phone,
  whole,
  words,
} from '#/desks/kit/rules/fields'
import type { PartyPick } from '#/documents/parts/partyPick'
import { trk } from '#/i18n/tr'
import { MOST_PASSENGERS, TRAVEL_KINDS } from './booking'

/**
 * The wrappers narrow a value step by step: passengers must be filled in, whole, above zero and no
 * more than `MOST_PASSENGERS`. The GST choices are texts, which `NewBooking` turns into 500 or
 * 1800 when it sends.
 */
export const BOOKING = {
  customer: other<PartyPick>(trk('Customer')),
  walkIn: words(trk("Or a walk-in customer's name"), 120),
  customerPhone: phone(trk('Phone'), 20),
  kind: choice('', TRAVEL_KINDS, 'AIR'),
  description: needed(words(trk('Route, hotel or job'), 200)),
  supplier: words(trk('Supplier (airline, bus, hotel)'), 80),
  pnr: words(trk('PNR or ticket number'), 30),
  travelOn: day(trk('Travel date')),
  passengers: needed(atMost(MOST_PASSENGERS, aboveZero(whole(trk('Passengers'))))),
  farePaise: money(trk('Fare paid to the supplier')),
  serviceFeePaise: money(trk('Our service fee')),
  commissionPaise: money(trk('Commission from the supplier')),
  passThrough: choice<boolean>('', [], false),
  tourGst: choice(
    trk('GST'),
    [
      ['5', trk('5%, no input GST claimed')],
      ['18', '18%'],
    ],
    '5',
  ),
  receiptNo: words(trk("Supplier's ticket or receipt number"), 40),
  notes: words(trk('Note'), 200),
}
