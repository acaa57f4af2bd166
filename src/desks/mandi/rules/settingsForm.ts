/*
 * Describes the mandi settings as one object of form fields, in which a field brings its own
 * label, help text, limit and starting choice. Percentages and amounts go through two small
 * builders that cap the figure and make it needed. The slabs of commission and the GST on charges
 * do not fit into one box, so they are hand-made fields of kind 'other' that leave the reading to
 * the rules beside this form.
 */
import { percentToBps } from '#/billing/typedFields'
import { paiseToInput, rupeesToPaise } from '#/billing/units'
import {
  asking,
  atMost,
  choice,
  type Field,
  money,
  needed,
  percent,
  words,
} from '#/desks/kit/rules/fields'
import type { Fault } from '#/desks/kit/rules/form'
import { trk } from '#/i18n/tr'
import type { CommissionRule } from '../types/settings'
import { type ChargeGst, nextChoices } from './chargeGst'
import { type RuleRow, ruleRows, rulesBody } from './commissionRules'
import { COMMISSION_MAX_BPS, MARKET_FEE_MAX_BPS, PER_BAG_MAX_PAISE } from './limits'

/** What it is stands under the box, and says what is wrong with another figure, too. */
const share = (label: string, about: string, most = COMMISSION_MAX_BPS) =>
  needed(asking(about, atMost(most, percent(label))), about)
/**
 * The same wrapping as share, but for money. The amounts a quintal below are held to this same
 * limit a bag.
 */
const amount = (label: string, about: string) =>
  needed(asking(about, atMost(PER_BAG_MAX_PAISE, money(label))), about)

/**
 * One set for both directions: rulesBody is given it to read the rows, ruleRows to fill them, so
 * both work in the same units.
 */
const CONVERTERS = { rupees: rupeesToPaise, percent: percentToBps, toRupeeText: paiseToInput }
const RULES = trk('Commission for a particular produce, by slab')

/**
 * The type adds faultIn because ask is one fixed text, while a list of slabs needs a message that
 * depends on its rows.
 */
const commissionRules: Field<readonly CommissionRule[], readonly RuleRow[], 'other'> & {
  readonly isNeeded: true
  readonly faultIn: (rows: readonly RuleRow[]) => Fault | null
} = {
  kind: 'other',
  label: RULES,
  isNeeded: true,
  empty: [],
  // Gives undefined for rows that rulesBody refuses. The reason is dropped here, and faultIn finds
  // it again.
  read: (rows) => {
    const read = rulesBody(rows, CONVERTERS)
    return read.ok ? read.rules : undefined
  },
  write: (rules) => ruleRows(rules, CONVERTERS),
  ask: '',
  // Asks the same rulesBody as read, so there is a fault exactly when read gives undefined. Keep
  // the two on one check, or rows could be refused without a message.
  faultIn: (rows) => {
    const read = rulesBody(rows, CONVERTERS)
    return read.ok ? null : { label: RULES, ask: read.problem }
  },
}

const chargeGst: Field<ChargeGst, ChargeGst, 'other'> & { readonly isNeeded: true } = {
  kind: 'other',
  label: trk('GST on each charge'),
  isNeeded: true,
  empty: {},
  // Begins from an empty object, so the result follows from what the form holds and not from an
  // earlier state.
  read: (choices) => nextChoices({}, choices),
  write: (choices) => choices,
  ask: '',
}

/**
 * Keys in Bps hold basis points, where 1% is 100; keys in Paise hold paise, where ₹1 is 100.
 */
export const SETTINGS = {
  farmerCommissionBps: share(
    trk('Commission from the farmer (%)'),
    trk("Taken on the farmer's patti. Up to 20%."),
  ),
  buyerCommissionBps: share(
    trk('Commission from the buyer (%)'),
    trk("Added to the buyer's bill. Up to 20%."),
  ),
  marketFeeBps: share(
    trk('Market fee (%)'),
    trk("The APMC's mandi shulk on the sale value. Up to 10%."),
    MARKET_FEE_MAX_BPS,
  ),
  marketFeePaidBy: choice<'BUYER' | 'FARMER'>(
    trk('Market fee is paid by'),
    [
      ['BUYER', trk('The buyer (on his bill)')],
      ['FARMER', trk('The farmer (on his patti)')],
    ],
    'BUYER',
  ),
  farmerHamaliPerBagPaise: amount(
    trk('Hamali from the farmer (₹ a bag)'),
    trk('Unloading, taken on the patti.'),
  ),
  buyerHamaliPerBagPaise: amount(
    trk('Hamali from the buyer (₹ a bag)'),
    trk("Loading, added to the buyer's bill."),
  ),
  weighingPerBagPaise: amount(trk('Weighing (₹ a bag)'), trk("Tulai, added to the buyer's bill.")),
  farmerHamaliPerQtlPaise: amount(
    trk('Hamali from the farmer (₹ a quintal)'),
    trk('By the weight sold, beside the amount a bag. Leave 0 if you charge by the bag only.'),
  ),
  buyerHamaliPerQtlPaise: amount(
    trk('Hamali from the buyer (₹ a quintal)'),
    trk("By the weight sold, added to the buyer's bill."),
  ),
  weighingPerQtlPaise: amount(
    trk('Weighing (₹ a quintal)'),
    trk("Tulai by the weight sold, added to the buyer's bill."),
  ),
  commissionRules,
  billIssuedBy: choice<'AGENT' | 'FARMER'>(
    trk("The buyer's bill is issued by"),
    [
      ['AGENT', trk('The agent, in his own name')],
      ['FARMER', trk('The farmer (the agent bills on his behalf)')],
    ],
    'AGENT',
  ),
  farmerOnBill: choice<boolean>(
    trk("Name the farmer on each line of the buyer's bill"),
    [
      [true, trk('Yes')],
      [false, trk('No: keep him private')],
    ],
    true,
  ),
  marketFeePassThrough: choice<boolean>(
    trk("The market fee is collected for the market committee as my customer's pure agent"),
    [
      [false, trk('No: part of the taxable value')],
      [true, trk('Yes: pure agent')],
    ],
    false,
  ),
  chargeGst,
  chargeGstReason: words(trk('Why do you choose the GST yourself? (at least 10 letters)'), 300),
}
