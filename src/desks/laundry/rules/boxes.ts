/*
 * Defines the fields of the take-in form and the rate list, with their labels and limits. Rules
 * that span several fields are not here: customer, walk-in name and typed price are each optional,
 * and TakeIn's `check` decides whether enough of them is filled in.
 */
import {
  aboveZero,
  atMost,
  choice,
  money,
  needed,
  other,
  percent,
  phone,
  whole,
  words,
} from '#/desks/kit/rules/fields'
import { rows } from '#/desks/kit/rules/rows'
import type { PartyPick } from '#/documents/parts/partyPick'
import { trk } from '#/i18n/tr'
import { MOST_PIECES } from './bag'

/**
 * Shared by both forms, so an item's name obeys the same limits on a bag as on the list it is
 * looked up in.
 */
const item = needed(words(trk('Item'), 60))

export const BAG = {
  customer: other<PartyPick>(trk('Customer')),
  walkIn: words(trk("Or a walk-in customer's name"), 120),
  customerPhone: phone(trk('Phone'), 20),
  tagNo: needed(words(trk('Tag number'), 20)),
  lines: rows(
    trk('Items'),
    {
      item,
      quantity: needed(atMost(MOST_PIECES, aboveZero(whole(trk('Pieces'))))),
      ratePaise: money(trk('Price each')),
    },
    { quantity: 1 },
  ),
  express: choice<boolean>('', [], false),
  pickup: choice<boolean>('', [], false),
  delivery: choice<boolean>('', [], false),
  address: words(trk('Address'), 300),
  notes: words(trk('Note'), 200),
}

export const RATE_LIST = {
  rates: rows(trk('Items'), { name: item, ratePaise: needed(money(trk('Price'))) }),
  expressBps: needed(percent(trk('Express surcharge (% of the bag)'))),
  handlingFeePaise: needed(money(trk('Pickup / delivery fee'))),
}
