/*
 * Defines the boxes of the repair forms, for taking a piece in and for marking it ready. The
 * ticket card also reads the words of the kind choice from here.
 */
import type { PartyPick } from '#/documents/parts/partyPick'
import {
  choice,
  day,
  grams,
  moneyIn,
  needed,
  other,
  phone,
  rupees,
  words,
} from '#/desks/kit/rules/fields'
import { METALS } from '#/desks/jewellery/rules/metals'
import { trk } from '#/i18n/tr'

/** How money came or went. */
export const PAID_BY = choice(
  '',
  [
    ['UPI', 'UPI'],
    ['CASH', trk('Cash')],
    ['BANK', trk('Bank')],
    ['CARD', trk('Card')],
  ],
  'UPI',
)

/**
 * Only the description is wrapped in needed; that a customer or a name must be given is checked by
 * the form. The empty first choice lets the metal be left out.
 */
export const NEW_REPAIR = {
  customer: other<PartyPick>(trk('Customer')),
  customerName: words(trk('Customer name'), 120),
  phone: phone(trk('Phone'), 20),
  kind: choice(
    '',
    [
      ['REPAIR', trk('Repair')],
      ['POLISH', trk('Polish')],
      ['RESIZE', trk('Resizing')],
      ['OTHER', trk('Other work')],
    ],
    'REPAIR',
  ),
  description: needed(words(trk('What is it, e.g. Gold ring, stone loose'), 160)),
  metal: choice('', [['', trk('Metal')], ...METALS], ''),
  weightInG: grams(trk('Weight in g')),
  promisedOn: day(trk('Promised on')),
  estimateRs: rupees(trk('Estimate')),
  advanceRs: rupees(trk('Advance')),
  advanceMode: moneyIn(PAID_BY),
}

/**
 * These names are spread straight into the READY move, so they must match its fields.
 */
export const READY = {
  weightOutG: grams(trk('Weight out g')),
  finalRs: rupees(trk('Charge')),
}
