/*
 * Sets out the input boxes for a storage lot and for an entry on it, each a plain object from
 * field name to a rule built with the field kit. The lot boxes exist once: CHANGE is that very
 * object, and NEW puts the depositor in front, so only a new lot asks for one. Choices and the bag
 * ceiling come from ./lot.
 */
import {
  aboveZero,
  atMost,
  choice,
  day,
  money,
  needed,
  other,
  percent,
  whole,
  words,
} from '#/desks/kit/rules/fields'
import type { PartyPick } from '#/documents/parts/partyPick'
import { trk } from '#/i18n/tr'
import { PAY_SOURCES } from '../../rules/paySources'
import { ENTRY_KINDS, GOODS_KINDS, MOST_BAGS } from './lot'

const LOT = {
  commodity: needed(words(trk('Goods'), 80)),
  goodsKind: choice(trk('What kind of goods'), GOODS_KINDS, 'VEGETABLES'),
  season: needed(words(trk('Season'), 20)),
  ratePerBagPaise: needed(money(trk('Rent per bag for the season'))),
  chamber: words(trk('Chamber or place'), 30),
  loanPerBagPaise: money(trk('Most you lend per bag')),
  interestBps: percent(trk('Interest on a loan (% a year)')),
  notes: words(trk('Notes'), 300),
}

export const CHANGE = LOT
export const NEW = { depositor: needed(other<PartyPick>(trk('Depositor'))), ...LOT }

/**
 * One set of boxes serves all four kinds, so only the date is wrapped in needed.
 */
export const ENTRY = {
  onDate: needed(day(trk('Date'))),
  kind: choice('', ENTRY_KINDS, 'IN'),
  bags: atMost(MOST_BAGS, aboveZero(whole(trk('Bags')))),
  amountPaise: money(trk('Amount')),
  interestPaise: money(trk('Interest paid with it')),
  source: choice(trk('Paid by'), PAY_SOURCES, 'CASH'),
  vehicleNo: words(trk('Vehicle no.'), 20),
  note: words(trk('Note'), 200),
}
