import { trk } from '#/i18n/tr'
import { day, whole } from '#/desks/kit/rules/fields'

/** What is noted when a customer is called for a service. */
export const MARK = {
  kmNow: whole(trk('Odometer now (km)'), 8),
  bookedOn: day(trk('Booked in for')),
}
