/*
 * Describes the boxes for a rate held for a customer; customer, purity and last day are wrapped in
 * needed, and the metal box is the shared one.
 */
import type { PartyPick } from '#/documents/parts/partyPick'
import { capitals, day, needed, other } from '#/desks/kit/rules/fields'
import { METAL } from '#/desks/jewellery/rules/metals'
import { trk } from '#/i18n/tr'

export const HELD_RATE = {
  customer: needed(other<PartyPick>(trk('Customer'))),
  metal: METAL,
  purity: needed(capitals(trk('Purity'), 10)),
  validTill: needed(day(trk('Held till'))),
}
