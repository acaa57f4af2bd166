import type { PartyPick } from '#/documents/parts/partyPick'
import { capitals, choice, day, needed, other } from '#/desks/kit/rules/fields'
import { trk } from '#/i18n/tr'

export const HELD_RATE = {
  customer: needed(other<PartyPick>(trk('Customer'))),
  metal: choice(
    '',
    [
      ['GOLD', trk('Gold')],
      ['SILVER', trk('Silver')],
      ['PLATINUM', trk('Platinum')],
    ],
    'GOLD',
  ),
  purity: needed(capitals(trk('Purity'), 10)),
  validTill: needed(day(trk('Held till'))),
}
