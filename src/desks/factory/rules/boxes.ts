/*
 * Sets out the boxes of the factory's forms: production, recipe, work order, cost and dispatch.
 * Most boxes come from the shared kit; two are built by hand here, because the plan's lines and
 * the scrap each hold more than one value. Each hand-made field reads what was typed into what is
 * sent and writes it back into the box. Rules that span several boxes stand in functions of their
 * own, which give the sentence to show, or null when all is well.
 */
import {
  aboveZero,
  asking,
  capitals,
  choice,
  day,
  type Field,
  money,
  needed,
  other,
  percent,
  words,
} from '#/desks/kit/rules/fields'
import { rows } from '#/desks/kit/rules/rows'
import { milliOf } from '#/billing/typedFields'
import { plainAmount } from '#/billing/units'
import { trk } from '#/i18n/tr'
import { type ActualLine, isNothing } from './actualLines'
import { amount, ewayBill, item, party, type PickedItem } from '#/desks/kit/rules/picks'

/** What was typed over the plan of a recipe. */
const typedLines: Field<readonly ActualLine[], readonly ActualLine[], 'other'> & {
  isNeeded: false
} = {
  kind: 'other',
  isNeeded: false,
  label: trk('Production'),
  ask: trk('Give every material and wastage a number up to 3 decimals, or clear the wastage box'),
  empty: [],
  // No lines gives null, which stands for nothing typed. Otherwise every line must pass: isNothing
  // is asked first, so a cleared box or '0.000' is fine without being read as a number.
  read: (lines) => {
    if (lines.length === 0) return null
    const isRead = lines.every(
      ({ quantity }) => isNothing(quantity) || milliOf(plainAmount(quantity)) !== null,
    )
    // One quantity that cannot be read spoils the whole list: it gives undefined, kept apart from
    // the null of an empty one.
    return isRead ? lines : undefined
  },
  write: (lines) => lines,
}

export interface Scrap {
  item: PickedItem | null
  quantity: string
}

/** One item that came out beside what was made. */
export function scrapProblem({ item: picked, quantity }: Scrap): string | null {
  // With an item picked, the quantity must be readable. Without one, a typed quantity is the
  // problem, and only a blank box passes, so scrap left untouched raises nothing.
  if (picked) {
    return milliOf(plainAmount(quantity)) === null
      ? trk('Give the scrap quantity as a number above zero, up to 3 decimals')
      : null
  }
  return quantity.trim() === '' ? null : trk('Pick the scrap item')
}

const scrap: Field<readonly { productId: string; quantity: string }[], Scrap, 'other'> & {
  isNeeded: false
  faultIn: (raw: Scrap) => { label: string; ask: string } | null
} = {
  kind: 'other',
  isNeeded: false,
  label: trk('Scrap'),
  ask: '',
  empty: { item: null, quantity: '' },
  // Gives a list of one, or null without an item. The quantity is not checked here; that is left
  // to faultIn, which also catches a quantity typed with no item.
  read: ({ item: picked, quantity }) =>
    picked ? [{ productId: picked.id, quantity: plainAmount(quantity) }] : null,
  // Takes only the first of the list, as the box holds one scrap item. The sent form has just an
  // id, so the name comes back blank; an empty list gives the untouched box.
  write: ([one]) => ({
    item: one ? { id: one.productId, name: '' } : null,
    quantity: one?.quantity ?? '',
  }),
  faultIn: (raw) => {
    const ask = scrapProblem(raw)
    return ask === null ? null : { label: trk('Scrap'), ask }
  },
}

export const PRODUCTION = {
  productId: needed(item(trk('Item made')), trk('Pick the item you made')),
  workOrderId: other<string>(trk('For work order')),
  quantity: needed(
    amount(
      trk('Quantity made'),
      trk('Give the quantity made as a number above zero, up to 3 decimals'),
    ),
    trk('Give the quantity made as a number above zero, up to 3 decimals'),
  ),
  lines: typedLines,
  producedOn: needed(day(trk('Date'))),
  batchNo: words(trk('Batch / lot no.'), 40),
  expDate: day(trk('Expiry, if the item has one')),
  notes: words(trk('Note'), 240),
  scrap,
}

/**
 * The boxes of one material line; RECIPE repeats them through rows.
 */
const MATERIAL = {
  productId: needed(item(trk('Raw material')), trk('Pick the material on every line')),
  quantity: needed(
    amount(trk('Quantity'), trk('Give every material a quantity above zero')),
    trk('Give every material a quantity above zero'),
  ),
  wastageBps: asking(trk('Wastage is a percent from 0 to 100'), percent(trk('Wastage %'))),
}

export const RECIPE = {
  productId: needed(item(trk('Item this recipe makes')), trk('Pick the item this recipe makes')),
  outputQty: needed(
    amount(trk('One batch makes'), trk('Say how much one batch makes (a number above zero)')),
    trk('Say how much one batch makes (a number above zero)'),
  ),
  notes: words(trk('Note'), 240),
  lines: rows(trk('Raw material'), MATERIAL),
}

interface RecipeTyped {
  productId: string | null
  lines: readonly { productId: string }[] | null
}

/** What is wrong with a recipe of which every box can be read, in English. */
export function recipeFormProblem({ productId, lines }: RecipeTyped): string | null {
  // Lines that could not be read get no verdict here. An empty list is another matter and asks for
  // a material.
  if (lines === null) return null
  if (lines.length === 0) return trk('Add at least one raw material')
  const ids = lines.map((line) => line.productId)
  // Without a picked item this check is passed over, but doubles are still looked for below.
  // Making 'wax' from 'wax' and 'wick' stops here, even if 'wick' is also listed twice.
  if (productId !== null && ids.includes(productId)) {
    return trk('An item cannot be made from itself')
  }
  // A set drops repeats: 'wax', 'wick', 'wax' are three ids but a set of two, so 2 < 3 tells of a
  // double.
  return new Set(ids).size < ids.length ? trk('A material is listed twice') : null
}

/**
 * Customer, item and quantity must be given; the due day, the customer's number and the note may
 * stay blank.
 */
export const ORDER = {
  contactId: needed(party(trk('Customer')), trk('Pick the customer')),
  productId: needed(item(trk('Item to make')), trk('Pick the item to make')),
  quantity: needed(
    amount(trk('Quantity')),
    trk('Give the quantity as a number above zero, up to 3 decimals'),
  ),
  dueOn: day(trk('Due on')),
  customerRef: words(trk('Customer order no.'), 40),
  notes: words(trk('Note'), 240),
}

export const COST = {
  kind: choice(
    '',
    [
      ['LABOUR', trk('Labour')],
      ['OTHER', trk('Other')],
    ],
    'LABOUR',
    'wages',
  ),
  description: needed(words(trk('What for'), 80), trk('Say what the cost is for')),
  amountPaise: needed(
    asking(trk('Give the amount in rupees'), aboveZero(money(trk('Amount')))),
    trk('Give the amount in rupees'),
  ),
}

export const DISPATCH = {
  quantity: needed(
    amount(
      trk('Quantity sent'),
      trk('Give the quantity sent as a number above zero, up to 3 decimals'),
    ),
    trk('Give the quantity sent as a number above zero, up to 3 decimals'),
  ),
  vehicleNo: capitals(trk('Vehicle no.'), 20),
  ewayBillNumber: ewayBill,
  notes: words(trk('Note'), 240),
}
