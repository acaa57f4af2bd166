/*
 * Describes the fields of three forms, for a stay, a room and an advance, and holds the checks on
 * a stay. The fields of a stay are not marked as needed one by one: `stayProblem` goes over all
 * the values at once and names the first thing wrong. `startOfStay` goes the other way and turns a
 * saved stay into values the form can begin with. The limits and the reading of days come from the
 * stay rules, so the form and those rules agree.
 */
import {
  aboveZero,
  asking,
  atMost,
  capitals,
  choice,
  day,
  lines,
  money,
  moneyIn,
  needed,
  other,
  whole,
  words,
} from '#/desks/kit/rules/fields'
import type { Start, Values } from '#/desks/kit/rules/form'
import type { PartyPick } from '#/documents/parts/partyPick'
import { tr, trf, trk } from '#/i18n/tr'
import type { RoomStay } from './records'
import { GUESTS_MAX, ID_PROOF_TYPES, idLast4, stayNights } from './stay'
import { ADVANCE_SOURCES } from '#/billing/advanceSources'
import { ID_PROOF_WORDS } from './words'

/**
 * Used for the capacity of a room. The guests of a stay have a plain `whole` field instead, since
 * `stayProblem` checks their range with its own message.
 */
const guests = (label: string) => needed(atMost(GUESTS_MAX, aboveZero(whole(label, 2))))

/** A booking. What is missing in it is said by `stayProblem`. */
export const STAY = {
  guest: other<PartyPick>(trk('Guest')),
  roomId: other<string>(trk('Room')),
  checkInOn: day(trk('Check-in')),
  checkOutOn: day(trk('Check-out')),
  guests: whole(trk('Guests'), 2),
  idProofType: choice(
    '',
    [
      ['', trk('Not taken')],
      ...ID_PROOF_TYPES.map((type) => [type, ID_PROOF_WORDS[type]] as const),
    ],
    '',
  ),
  idProofLast4: capitals(trk('Last 4 characters of the ID'), 4),
  notes: lines(trk('Note (optional)'), 1000),
}

/**
 * The two overrides must follow the spread. The record has a `contactId` and a name where the form
 * wants one picked party, and an ID type that is null or not in the list becomes '', the choice
 * "Not taken".
 */
export const startOfStay = (stay: RoomStay): Start<typeof STAY> => ({
  ...stay,
  guest: { serverId: stay.contactId, name: stay.customerName || tr('Guest') },
  idProofType: ID_PROOF_TYPES.find((type) => type === stay.idProofType) ?? '',
})

interface Problem {
  title: string
  text: string
}

/** The first thing that stops a booking, in the order of the form. */
export function stayProblem(stay: Values<typeof STAY>): Problem | null {
  // The order of these tests is the order in which the user is told: with both guest and room
  // missing, only the guest is named.
  if (!stay.guest) return { title: tr('Choose a customer'), text: tr('Pick the guest who pays.') }
  if (!stay.roomId) return { title: tr('Pick a room'), text: tr('The room the guest stays in') }
  // Null covers a missing day, a malformed one and a check-out before the check-in. The same day
  // twice passes, as it counts as one night.
  if (stayNights(stay.checkInOn, stay.checkOutOn) === null) {
    return {
      title: tr('Check the days'),
      text: tr('The check-out day must be on or after the check-in day'),
    }
  }
  // `!stay.guests` catches both an empty field and 0. With the limit at 50, 50 passes and 51 is
  // refused.
  if (!stay.guests || stay.guests > GUESTS_MAX) {
    return { title: tr('Check the guests'), text: trf('Write 1 to {0}.', GUESTS_MAX) }
  }
  const { idProofType, idProofLast4 } = stay
  // Looked at only when a type is chosen and something is typed; a type without characters passes.
  // "ab-1" is refused, because only three letters and digits are left of it.
  if (idProofType !== '' && idProofLast4 !== null && idLast4(idProofLast4) === null) {
    return {
      title: tr('ID proof'),
      text: tr('Only the last 4 are kept. Keep the full ID in your guest register.'),
    }
  }
  return null
}

/**
 * The hint for `maxGuests` has 50 written into it, as a fixed text to translate. It must be
 * changed, along with its translations, whenever `GUESTS_MAX` is.
 */
export const ROOM = {
  number: needed(words(trk('Room no.'), 20)),
  roomType: words(trk('Type'), 60),
  floor: words(trk('Floor'), 20),
  serviceItemId: needed(other<string>(trk('Tariff a night (a service)'))),
  maxGuests: asking(trk('Write 1 to 50.'), guests(trk('Guests it takes'))),
  isActive: needed(other<boolean>('')),
}

/**
 * The value is kept in paise although the label and the hint speak of rupees: 500.50 rupees are
 * 50050 paise.
 */
export const ADVANCE = {
  amountPaise: needed(
    asking(trk('Write a rupee amount like 500 or 500.50.'), aboveZero(money(trk('Amount ₹')))),
  ),
  source: moneyIn(choice('', ADVANCE_SOURCES, 'CASH')),
}
