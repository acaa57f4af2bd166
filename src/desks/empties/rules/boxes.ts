import { ADVANCE_SOURCES } from '#/billing/advanceSources'
import {
  aboveZero,
  atMost,
  choice,
  day,
  money,
  moneyIn,
  needed,
  other,
  whole,
  words,
} from '#/desks/kit/rules/fields'
import type { PartyPick } from '#/documents/parts/partyPick'
import { trk } from '#/i18n/tr'
import { KEEP_AS, MOST_CONTAINERS, MOST_DEPOSIT_PAISE, MOVE_KINDS, type MoveKind } from './move'

const MOVE = {
  qty: needed(atMost(MOST_CONTAINERS, aboveZero(whole(trk('How many'))))),
  depositPaise: atMost(MOST_DEPOSIT_PAISE, money(trk('Deposit (Rs)'))),
  keepAs: choice('', KEEP_AS, 'SALE'),
  source: moneyIn(choice('', ADVANCE_SOURCES, 'CASH')),
  billRef: words(trk('Gas bill number'), 40),
  note: words(trk('Note'), 120),
}

/** Anything that happens to a container. */
export const NEW_MOVE = {
  kind: choice('', MOVE_KINDS, 'GIVE'),
  customer: needed(other<PartyPick>(trk('Customer'))),
  containerName: needed(words(trk('Container, e.g. 14.2 kg cylinder'), 60)),
  /** Of deposits from before the shop came here: none of them is in today's drawer. */
  takenOn: day(trk('Day, if it was taken earlier')),
  ...MOVE,
}

/** What can happen to one that is out. */
export const HELD_MOVE = {
  kind: choice(
    '',
    [
      ['EXCHANGE', trk('Exchange')],
      ['RETURN', trk('Take back')],
      ['KEEP', trk('Keep deposit')],
    ],
    'EXCHANGE',
  ),
  ...MOVE,
}

/** What can happen to a deposit of which a part was held back when the last container came home. */
export const REST = {
  kind: choice(
    '',
    [
      ['RETURN', trk('Give the deposit back')],
      ['KEEP', trk('Keep deposit')],
    ],
    'RETURN',
  ),
  depositPaise: needed(aboveZero(MOVE.depositPaise)),
  source: MOVE.source,
  note: MOVE.note,
}

/** The name of the deposit's box; an exchange has none. */
export const DEPOSIT_WORDS: Readonly<Partial<Record<MoveKind, string>>> = {
  GIVE: trk('Deposit taken (Rs)'),
  RETURN: trk('Deposit refunded (Rs)'),
  KEEP: trk('Deposit kept (Rs)'),
}
