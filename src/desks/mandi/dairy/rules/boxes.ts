/*
 * Describes the boxes of the dairy forms: milk, dues, prices and the way of paying. Each set maps
 * the name of a value to a field that knows its label, its limits and how typed text is read. The
 * limits and readers for milk come from ./milk, so boxes and sums share the same whole units.
 */
import {
  aboveZero,
  atMost,
  choice,
  day,
  type Field,
  money,
  needed,
  quantity,
  words,
} from '#/desks/kit/rules/fields'
import { party } from '#/desks/kit/rules/picks'
import { trk } from '#/i18n/tr'
import {
  litresOfMl,
  MILK_TYPES,
  MOST_PRICE_PAISE,
  mlOfLitresText,
  PAY_SOURCES,
  percentOfTenths,
  SHIFTS,
  tenthsOfText,
} from './milk'

const read = (
  label: string,
  ask: string,
  from: (text: string) => number | null,
  write: (value: number) => string,
): Field<number, string, 'decimal'> & { readonly isNeeded: true } => ({
  kind: 'decimal',
  label,
  ask,
  write,
  isNeeded: true,
  empty: '',
  // Keeps three cases apart: blank text gives null, text that can't be read gives undefined, and
  // the rest gives a number. For litres "12.5" gives 12500, while "5." and "0" give undefined.
  read: (raw) => (raw.trim() === '' ? null : (from(raw) ?? undefined)),
})

const PERCENT = trk('Type a percent with one decimal, like 4.5.')

/**
 * The rate is not marked as needed: rateOf works one out from the prices where none was typed.
 */
export const MILK = {
  collectedOn: needed(day(trk('Date'))),
  shift: choice('', SHIFTS, 'AM'),
  farmerContactId: needed(party(trk('Farmer'))),
  milkType: choice('', MILK_TYPES, 'COW'),
  litresMl: read(trk('Litres'), trk('Type the litres, like 12.5.'), mlOfLitresText, litresOfMl),
  fatTenths: read(trk('Fat %'), PERCENT, tenthsOfText, percentOfTenths),
  snfTenths: read(trk('SNF %'), PERCENT, tenthsOfText, percentOfTenths),
  ratePaise: money(trk('Rate per litre')),
  note: words(trk('Note'), 120),
}

export const DUE = {
  farmerContactId: needed(party(trk('Farmer'))),
  kind: choice(
    '',
    [
      ['FEED', trk('Cattle feed on credit')],
      ['DEDUCT', trk('Other recovery')],
    ],
    'FEED',
  ),
  itemName: needed(words(trk('Feed, or the reason'), 80)),
  quantity: quantity(trk('Quantity')),
  amountPaise: needed(aboveZero(money(trk('Amount')))),
  billRef: words(trk('Bill no. (if made)'), 40),
  note: words(trk('Note'), 120),
}

/**
 * The ceiling is 2,000,000 paise, which is 20,000 rupees for a kilogram.
 */
const price = (label: string) => atMost(MOST_PRICE_PAISE, money(label))

export const PRICES = {
  cowFatPaise: price(trk('Cow milk: a kg of fat')),
  cowSnfPaise: price(trk('Cow milk: a kg of SNF')),
  buffaloFatPaise: price(trk('Buffalo milk: a kg of fat')),
  buffaloSnfPaise: price(trk('Buffalo milk: a kg of SNF')),
}

export const PAID = { source: choice('', PAY_SOURCES, 'CASH', 'money') }
