/*
 * Describes the boxes of the job-work forms as data: label, limits, starting value and how typed
 * text is read. The forms pass these sets to useDeskForm and then draw boxes by key, so a key
 * renamed here must change in the form and in what it sends.
 */
import {
  capitals,
  choice,
  day,
  type Field,
  money,
  needed,
  other,
  words,
} from '#/desks/kit/rules/fields'
import { rows } from '#/desks/kit/rules/rows'
import { amount, ewayBill, item, party } from '#/desks/kit/rules/picks'
import { trk } from '#/i18n/tr'
import type { EntryKind } from '../client'
import { GOODS_KINDS } from './goodsKinds'

/**
 * The same sentence stands in rules/quantities and is a key in the Gujarati table, so the three
 * change together.
 */
const QUANTITY_ASK = trk('Give the quantity as a number above zero, up to 3 decimals')

const described: Field<string, string, 'words'> & { readonly isNeeded: false } = {
  kind: 'words',
  isNeeded: false,
  label: trk('Goods'),
  most: 120,
  ask: trk('Describe the goods'),
  empty: '',
  // There are three outcomes: null for nothing typed, undefined for text that is too short to
  // accept, and otherwise the trimmed text. Spaces alone give null, and a single letter gives
  // undefined.
  read: (raw) => {
    const text = raw.trim()
    if (text === '') return null
    return text.length < 2 ? undefined : text
  },
  write: (text) => text,
}

/**
 * NewChallan also takes this as the unit an untouched row holds, so it must match what new rows
 * start with.
 */
export const USUAL_UNIT = 'NOS'

const GOODS = {
  productId: item(trk('Item (optional)')),
  description: needed(described, trk('Describe the goods')),
  hsn: words(trk('HSN'), 8),
  unit: words(trk('Unit'), 10),
  quantity: needed(amount(trk('Quantity')), QUANTITY_ASK),
  valuePaise: money(trk('Value (₹)')),
}

/**
 * Worker and owner are separate fields with their own wording, though only one of them becomes the
 * contact of a challan.
 */
export const CHALLAN = {
  direction: choice(
    '',
    [
      ['OUT', trk('Goods sent out for job work')],
      ['IN', trk('Goods received to process')],
    ],
    'OUT',
  ),
  worker: needed(party(trk('Job worker')), trk('Pick the job worker')),
  owner: needed(party(trk('Owner of the goods')), trk('Pick the owner of the goods')),
  goodsKind: choice(trk('Kind of goods'), GOODS_KINDS, 'INPUTS'),
  process: words(trk('Process (dyeing, plating…)'), 80),
  sentOn: needed(day(trk('Date'))),
  vehicleNo: capitals(trk('Vehicle no.'), 20),
  ewayBillNumber: ewayBill,
  notes: words(trk('Note'), 240),
  lines: rows(trk('Goods'), GOODS, { unit: USUAL_UNIT }),
  declaredPlace: other<boolean>(''),
}

/** What becomes of goods that came in. */
export const GIVEN_BACK = choice<EntryKind>(
  '',
  [
    ['RETURNED', trk('goods|Given back')],
    ['WASTE', trk('Lost in the process')],
  ],
  'RETURNED',
)

/**
 * These kinds are for goods sent out; for goods that came in NewEntry puts GIVEN_BACK in their
 * place, which has no sale.
 */
export const ENTRY = {
  lineId: other<string>(trk('Goods')),
  kind: choice(
    '',
    [
      ['RETURNED', trk('Came back')],
      ['WASTE', trk('Lost in the process')],
      ['SOLD', trk('Sold from the job worker’s place')],
    ],
    'RETURNED',
  ),
  quantity: needed(amount(trk('Quantity')), QUANTITY_ASK),
  returnedOn: needed(day(trk('Date'))),
}

export const SALE = {
  contactId: needed(party(trk('Sold to')), trk('Choose who bought it')),
  unitPricePaise: money(trk('Price of one, if not the item’s own')),
}

/**
 * Takes over the shape of described but needs its own read, because the shortest accepted length
 * is 5 here instead of 2.
 */
const reason: Field<string, string, 'words'> & { readonly isNeeded: false } = {
  ...described,
  label: trk('Why (the Commissioner’s order, etc.)'),
  most: 240,
  ask: trk('Write at least 5 letters.'),
  read: (raw) => {
    const text = raw.trim()
    if (text === '') return null
    return text.length < 5 ? undefined : text
  },
}

/**
 * That the new day must be later than the old one is checked in Extend, where the old day is
 * known.
 */
export const NEW_DUE_DAY = { newDueOn: needed(day(trk('New due day'))), reason: needed(reason) }
