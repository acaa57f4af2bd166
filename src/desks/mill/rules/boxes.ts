/*
 * Declares the boxes of the mill's forms as data: each constant maps field names to a kit rule and
 * its label. `needed` wraps the boxes that must be filled, and the rest may stay empty. No value
 * is read or checked at this point.
 */
import { choice, capitals, day, money, needed, words } from '#/desks/kit/rules/fields'
import { amount, item, party } from '#/desks/kit/rules/picks'
import { rows } from '#/desks/kit/rules/rows'
import { trk } from '#/i18n/tr'

const ABOVE_ZERO = trk('A number above zero, up to 3 decimals')
const kg = (label: string) => amount(label, ABOVE_ZERO)

/**
 * Neither weight is wrapped in `needed`, so a slip can go through with one or both still empty.
 * The same holds for `party` and `partyName`: nothing in these rules asks for at least one of
 * them.
 */
export const SLIP = {
  direction: choice(
    '',
    [
      ['IN', trk('Grain coming in')],
      ['OUT', trk('Goods going out')],
    ],
    'IN',
  ),
  vehicleNo: needed(capitals(trk('Vehicle no.'), 20), trk('Give the vehicle number')),
  material: needed(words(trk('Goods (wheat, groundnut…)'), 80), trk('Say what the goods are')),
  party: party(trk('Party')),
  partyName: words(trk('or type a name'), 80),
  weighedOn: needed(day(trk('Date'))),
  grossKg: kg(trk('Loaded weight (kg)')),
  tareKg: kg(trk('Empty weight (kg)')),
  bagKg: kg(trk('Kg in one bag')),
}

export const WEIGHING = { kg: needed(kg(trk('Loaded weight (gross)')), ABOVE_ZERO) }

/**
 * The fee is asked for in rupees, like 1.50, although its key is named in paise. `dueOn` is the
 * one box that may stay empty.
 */
export const GRINDING = {
  customer: needed(party(trk('Customer')), trk('Pick the customer')),
  grain: needed(words(trk('Grain (wheat, bajra…)'), 80), trk('Say what grain it is')),
  receivedKg: needed(kg(trk('Kg received')), ABOVE_ZERO),
  ratePerKgPaise: needed(money(trk('Fee per kg')), trk('Type the fee per kg in rupees, like 1.50')),
  receivedOn: needed(day(trk('Date'))),
  dueOn: day(trk('Ready by')),
}

export const GIVEN_BACK = { returnedKg: kg(trk('Kg given back')) }

/**
 * By-products are rows of their own: a row needs both its item and its quantity.
 */
export const RUN = {
  input: needed(item(trk('Grain / seed put in')), trk('Pick the grain or seed that went in')),
  inputKg: needed(kg(trk('Quantity')), ABOVE_ZERO),
  productId: needed(item(trk('Main product made')), trk('Pick what came out (flour, oil…)')),
  quantity: needed(kg(trk('Quantity')), ABOVE_ZERO),
  producedOn: needed(day(trk('Date'))),
  batchNo: words(trk('Batch (if kept)'), 40),
  scrap: rows(trk('By-products'), {
    productId: needed(item(trk('By-product (cake, bran…)')), trk('Pick the by-product item')),
    quantity: needed(kg(trk('Quantity')), ABOVE_ZERO),
  }),
}
