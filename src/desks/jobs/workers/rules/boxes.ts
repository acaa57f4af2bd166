/*
 * Defines the boxes of the three job-work forms: what each is called, what it accepts and what it
 * says when the input is wrong. The keys are also the names that the forms list and send, so
 * renaming one means changing the form too.
 */
import {
  aboveZero,
  asking,
  capitals,
  choice,
  money,
  needed,
  other,
  quantity,
  whole,
  words,
} from '#/desks/kit/rules/fields'
import { PAID_BY } from '#/desks/kit/rules/paidBy'
import { trk } from '#/i18n/tr'

/** A party of the shop that works for it. */
export interface Worker {
  id: string
  name: string
}

/**
 * The material fields are not needed by themselves; GiveMaterial checks that a named material has
 * a quantity.
 */
export const NEW_WORK = {
  worker: needed(other<Worker>(trk('Worker')), trk('Pick the worker (a supplier in your parties)')),
  title: needed(words(trk('Job'), 200), trk('Say what the job is')),
  itemName: words(trk('Material given, like Georgette'), 200),
  qty: asking(
    trk('Give the quantity as a number with up to 3 decimals'),
    quantity(trk('Quantity')),
  ),
  unit: needed(capitals(trk('Unit'), 10)),
}

const QUANTITIES = trk('Give quantities as numbers with up to 3 decimals')

/**
 * Only the unit must be filled in. The part before the bar in 'goods|Wastage' is the context that
 * JobRow gives to trc for the same word.
 */
export const GOODS_BACK = {
  finishedName: words(trk('Finished goods'), 200),
  finishedPieces: whole(trk('Pieces'), 6),
  unit: needed(capitals(trk('Unit'), 10)),
  used: asking(QUANTITIES, quantity(trk('Material used'))),
  wastage: asking(QUANTITIES, quantity(trk('goods|Wastage'))),
  returned: asking(QUANTITIES, quantity(trk('Material handed back'))),
  labourPaise: asking(
    trk('Type the labour charge in rupees'),
    money(trk('Labour charge in rupees')),
  ),
}

/**
 * Used twice below: for an amount that cannot be used and for one left empty.
 */
const IN_RUPEES = trk('Type the amount in rupees')

/** Without the way it went nobody could count the till after it. */
export const PAY_WORKER = {
  amountPaise: needed(asking(IN_RUPEES, aboveZero(money(trk('Pay the worker')))), IN_RUPEES),
  paymentSource: choice('', PAID_BY, 'CASH'),
}
