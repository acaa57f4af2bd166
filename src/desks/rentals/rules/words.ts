/*
 * Gives the words for the codes of a rental: its status, its rate basis, the ID proofs and the
 * sources of payment. Labels marked with trk are keys, to be translated when shown. Proofs and
 * payment sources build on the lists of other areas, so a change there reaches rentals too.
 */
import { ADVANCE_SOURCES } from '#/billing/advanceSources'
import { ID_PROOF_WORDS } from '#/desks/rooms/rules/words'
import { ID_PROOF_TYPES } from '#/desks/rooms/rules/stay'
import { trk } from '#/i18n/tr'
import type { RateBasis, RentalStatus } from './rental'

type Tone = 'done' | 'wait' | 'bad' | 'off'
type Word = readonly [label: string, tone: Tone]

/**
 * The Record type makes the compiler ask for an entry here when RentalStatus gains a value.
 */
export const RENTAL_STATUS_WORDS: Readonly<Record<RentalStatus, Word>> = {
  BOOKED: [trk('Booked'), 'wait'],
  OUT: [trk('Out with customer'), 'wait'],
  RETURNED: [trk('Returned'), 'done'],
  CANCELLED: [trk('Cancelled'), 'off'],
}

/** What a newer server says that this phone has no word for is shown as it is. */
export const statusWord = (status: string): Word =>
  (RENTAL_STATUS_WORDS as Readonly<Record<string, Word>>)[status] ?? [status, 'off']

export const RATE_BASIS_WORDS: readonly (readonly [RateBasis, string])[] = [
  ['DAY', trk('Per day')],
  ['HOUR', trk('Per hour')],
  ['FLAT', trk('Once for the booking')],
]

/** After a rate: "₹1,150.00 per day". */
export const PER_WORDS: Readonly<Record<RateBasis, string>> = {
  DAY: trk('per day'),
  HOUR: trk('per hour'),
  FLAT: trk('for the booking'),
}

/**
 * PAN is shown as its own code; the other types take their label from the rooms desk.
 */
export const RENTAL_ID_PROOFS = ID_PROOF_TYPES.map(
  (type) => [type, type === 'PAN' ? 'PAN' : ID_PROOF_WORDS[type]] as const,
)

export const RENTAL_PAY_SOURCES = ADVANCE_SOURCES
