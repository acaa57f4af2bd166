/*
 * Describes the boxes of the four maintenance forms: a new contract, a breakdown call, a renewal
 * and the closing of a visit. The upper limits come from contract.ts.
 */
import {
  aboveZero,
  atMost,
  choice,
  day,
  money,
  needed,
  other,
  whole,
  words,
} from '#/desks/kit/rules/fields'
import { rows } from '#/desks/kit/rules/rows'
import type { PartyPick } from '#/documents/parts/partyPick'
import { trk } from '#/i18n/tr'
import { MOST_PARTS, MOST_VISITS } from './contract'

/**
 * Two fields are not drawn by Boxes: CustomerField shows the customer, and a toggle shows
 * partsIncluded, which therefore has no label and no choices and starts as false.
 */
export const CONTRACT = {
  customer: needed(other<PartyPick>(trk('Customer'))),
  siteAddress: needed(words(trk('Site address'), 300)),
  appliance: needed(words(trk('Appliance'), 120)),
  makeModel: words(trk('Make and model'), 120),
  serialNo: words(trk('Serial number'), 60),
  startOn: needed(day(trk('Starts on'))),
  visitsPerYear: needed(atMost(MOST_VISITS, whole(trk('Visits in the year')))),
  amountPaise: needed(money(trk('Fee for the year'))),
  partsIncluded: choice<boolean>('', [], false),
  notes: words(trk('Note'), 300),
}

/** Whoever drives there knows what to take along. */
export const CALL = { notes: words(trk('machine|What is wrong'), 300) }

/**
 * Not wrapped in needed, because an empty box means that the fee stays.
 */
export const RENEWAL = { amountPaise: money(trk('New fee, optional')) }

/**
 * A new row of parts starts with quantity 1, and the quantity must be above 0 and at most
 * MOST_PARTS.
 */
export const VISIT = {
  technician: words(trk('Technician'), 80),
  notes: words(trk('Note'), 300),
  parts: rows(
    trk('Parts used'),
    {
      name: needed(words(trk('Part'), 80)),
      quantity: needed(atMost(MOST_PARTS, aboveZero(whole(trk('Quantity'))))),
      ratePaise: needed(money(trk('Price each'))),
    },
    { quantity: 1 },
  ),
}
