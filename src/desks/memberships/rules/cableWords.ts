/*
 * Holds the words for the codes of the cable desk and looks them up. Forms offer some of these
 * lists as choices, in the order given here, while the functions at the end turn one code into its
 * word. The order also decides what an unknown code is called, since wordIn falls back on the last
 * pair.
 */
import { trk } from '#/i18n/tr'
import type { CableComplaint, ComplaintKind, UnitKind, UnitStatus } from './cableDesk'

/**
 * Keep OTHER last: a kind that is not listed is then called "Other unit". A new UnitKind compiles
 * without an entry here.
 */
export const UNIT_KIND_WORDS: readonly (readonly [UnitKind, string])[] = [
  ['BOX', trk('Set-top box')],
  ['ROUTER', trk('Router')],
  ['ONU', trk('Fibre unit (ONU)')],
  ['OTHER', trk('Other unit')],
]

export const UNIT_STATUS_WORDS: readonly (readonly [UnitStatus, string])[] = [
  ['IN_STOCK', trk('In stock')],
  ['ISSUED', trk('With a subscriber')],
  ['FAULTY', trk('Faulty')],
  ['LOST', trk('Lost')],
]

/**
 * OTHER has to stay last here too, so that an unlisted kind reads "Something else".
 */
export const COMPLAINT_CATEGORIES: readonly (readonly [ComplaintKind, string])[] = [
  ['NO_SIGNAL', trk('No signal')],
  ['SLOW_NET', trk('Slow internet')],
  ['BILLING', trk('Bill question')],
  ['BOX_FAULT', trk('Box or router fault')],
  ['SHIFTING', trk('Shifting')],
  ['OTHER', trk('Something else')],
]

const COMPLAINT_STATUS_WORDS: readonly (readonly [CableComplaint['status'], string])[] = [
  ['OPEN', trk('state|Open')],
  ['ASSIGNED', trk('Given to someone')],
  ['CLOSED', trk('Closed')],
]

/** One that this version does not know is called as the last. */
const wordIn = <Key>(words: readonly (readonly [Key, string])[], key: Key): string =>
  (words.find(([one]) => one === key) ?? words.at(-1))?.[1] ?? ''

export const unitKindWord = (kind: UnitKind): string => wordIn(UNIT_KIND_WORDS, kind)
export const unitStatusWord = (status: UnitStatus): string => wordIn(UNIT_STATUS_WORDS, status)
export const complaintWord = (kind: ComplaintKind): string => wordIn(COMPLAINT_CATEGORIES, kind)
export const complaintStatusWord = (status: CableComplaint['status']): string =>
  wordIn(COMPLAINT_STATUS_WORDS, status)
