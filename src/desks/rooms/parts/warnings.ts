/*
 * Puts into words what is odd about a booking or a check-in, and asks when a guest really came if
 * the days do not fit. The shared `stayFlags` judges the facts and gives codes, which are turned
 * into sentences here. The warnings block nothing themselves: an empty list means there is nothing
 * to ask, and the caller decides what to do with the rest. Days are compared as ISO strings, which
 * sort in the order of the calendar.
 */
import { sinceWhen, type Ways } from '#/desks/kit/askWay'
import { tr, trf } from '#/i18n/tr'
import { stayFlags } from '#/trade/rules/stayFlags'
import { fmtDay } from '#/ui/doc/fmtDay'
import type { Room, RoomStay } from '../rules/records'
import { nightAt, stayNights } from '../rules/stay'
import { nightsText } from './stayTexts'

/**
 * The few facts the form has before there is a stay. `room` is undefined when none was found, and
 * the capacity warning then falls away.
 */
interface Booked {
  checkInOn: string
  guests: number
  room: Pick<Room, 'number' | 'maxGuests'> | undefined
  isNew: boolean
}

/** What looks odd in a booking; whoever means it saves it all the same. */
export function bookingWarnings(
  { checkInOn, guests, room, isNew }: Booked,
  today: string,
): string[] {
  const flags = stayFlags({ checkInOn, today, guests, isNew, maxGuests: room?.maxGuests })
  // Only the codes asked for below become text; any other flag passes without a word.
  const has = (code: string) => flags.some((flag) => flag.code === code)
  return [
    ...(room && has('OVER_CAPACITY')
      ? [trf('Room {0} takes {1} guests.', room.number, room.maxGuests)]
      : []),
    ...(has('BOOKED_IN_PAST')
      ? [
          trf(
            'The check-in day {0} has already passed. Check the date - or save it if this stay is being written up late.',
            fmtDay(checkInOn),
          ),
        ]
      : []),
  ]
}

/**
 * Strictly before: a guest who comes on the check-in day itself is not early.
 */
export const isEarly = ({ checkInOn }: Pick<RoomStay, 'checkInOn'>, today: string): boolean =>
  today < checkInOn

/** What is said before a guest gets the key. */
export function checkInWarnings(stay: RoomStay, today: string): string[] {
  const { checkInOn, guests, idProofType, room } = stay
  // Undefined when the stay came without its room, in which case nothing is said of capacity
  // either.
  const maxGuests = room?.maxGuests
  const flags = stayFlags({ checkInOn, today, guests, idProofType, maxGuests, atCheckIn: true })
  const has = (code: string) => flags.some((flag) => flag.code === code)
  // Coming early is worked out here and not by a flag, as the text needs the extra nights. For a
  // booking from 2025-03-12 and a check-in on 2025-03-10, `stayNights` counts from today to the
  // booked day and gives "2 nights". The fallback of 1 is for days that cannot be read.
  return [
    ...(isEarly(stay, today)
      ? [
          trf(
            'The booking starts on {0}. Checking in today bills {1} extra for the nights before it. Check in anyway?',
            fmtDay(checkInOn),
            nightsText(stayNights(today, checkInOn) ?? 1),
          ),
        ]
      : []),
    ...(has('NO_ID_PROOF')
      ? [tr('No ID proof has been taken for this guest. Take it first - or check in anyway?')]
      : []),
    ...(room && has('OVER_CAPACITY')
      ? [trf('Room {0} takes {1} guests; {2} are booked.', room.number, room.maxGuests, guests)]
      : []),
  ]
}

/** Asked of whoever should have come before today: the nights count from the day that is said. */
export function cameWhen(
  { checkInOn, checkOutOn }: Pick<RoomStay, 'checkInOn' | 'checkOutOn'>,
  today: string,
): { asks: string; ways: Ways<string> } | null {
  // Only a booking that ended before today is asked about in this way. One that ends today goes on
  // to the next test. The first item of each pair is the answer handed back: the day the guest
  // left, or an empty string for a guest who is still there.
  if (checkOutOn < today) {
    return {
      asks: trf('This booking ended on {0}. Is the guest still there?', fmtDay(checkOutOn)),
      ways: [
        [checkOutOn, trf('Left on {0}', fmtDay(checkOutOn))],
        ['', tr('Still there')],
      ],
    }
  }
  // Before six in the morning in India `nightAt` still gives the day before. A guest booked for
  // 2025-03-10 who comes at 02:00 on the 11th is therefore on time and is asked nothing. Bookings
  // that begin later give null here too. The clock is read afresh, so the result does not depend
  // on `today` alone.
  if (checkInOn >= nightAt(Date.now())) return null
  return {
    asks: trf('The booking starts on {0}. Since when is the guest here?', fmtDay(checkInOn)),
    ways: sinceWhen(checkInOn, today),
  }
}
