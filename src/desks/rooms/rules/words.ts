/*
 * Holds the words and tones for the states of stays and rooms, and the names of the ID proofs. The
 * tables keep English texts marked for translation, and whoever shows them translates them.
 * `wordOf` is the lookup that also copes with a code the tables do not have.
 */
import { trk } from '#/i18n/tr'
import type { IdProofType, RoomBoardState, StayStatus } from './stay'

type Tone = 'done' | 'wait' | 'bad' | 'off'
/**
 * The label is a key for translation, not yet the text for the screen.
 */
type Word = readonly [label: string, tone: Tone]

/**
 * The type asks for an entry for each `StayStatus`, so a status added there does not compile until
 * it has a word here.
 */
export const STAY_STATUS_WORDS: Readonly<Record<StayStatus, Word>> = {
  BOOKED: [trk('Booked'), 'wait'],
  CHECKED_IN: [trk('Checked in'), 'done'],
  CHECKED_OUT: [trk('Checked out'), 'off'],
  CANCELLED: [trk('Cancelled'), 'off'],
  NO_SHOW: [trk('No-show'), 'off'],
}

/**
 * The tone is about the room and not the guest: a free room is 'done', and one due to be emptied
 * today stands out as 'bad'.
 */
export const ROOM_BOARD_WORDS: Readonly<Record<RoomBoardState, Word>> = {
  FREE: [trk('Free'), 'done'],
  OCCUPIED: [trk('Occupied'), 'wait'],
  DUE_OUT: [trk('Due out today'), 'bad'],
  ARRIVING: [trk('Arriving today'), 'wait'],
  NOT_IN_USE: [trk('Not in use'), 'off'],
}

/**
 * The booking form builds its choices from this table, in the order of `ID_PROOF_TYPES` and not
 * the order here.
 */
export const ID_PROOF_WORDS: Readonly<Record<IdProofType, string>> = {
  AADHAAR: trk('Aadhaar'),
  PASSPORT: trk('Passport'),
  DRIVING_LICENCE: trk('Driving licence'),
  VOTER_ID: trk('Voter ID'),
  PAN: trk('PAN card'),
  OTHER: trk('Other ID'),
}

/** What a newer server says that this phone has no word for is shown as it is. */
export const wordOf = (words: Readonly<Record<string, Word>>, value: string): Word =>
  words[value] ?? [value, 'off']

/** Of a guest, on a day. */
export const MOVES = { comes: trk('Arrives'), goes: trk('Leaves') } as const
