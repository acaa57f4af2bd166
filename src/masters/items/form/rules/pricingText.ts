/*
 * Turns an item's stored prices into the texts of the form, and those texts back into money.
 * `pricingFrom` fills the form and `pricingOf` reads it again when the draft is checked. In
 * between everything stays as typed, so half-written numbers can stand. While reading, the helpers
 * throw at the first text they cannot understand, and `pricingOf` turns that into a sentence for
 * the user.
 */
import { isPackFactor } from '#/billing/packUnits'
import { percentToBps, typedPaise } from '#/billing/typedFields'
import { paiseToInput } from '#/billing/units'
import { trk } from '#/i18n/tr'
import type { Product } from '#/store/records/Product'
import type { ItemPricing } from '#/store/writes/itemValues'
import { type UnitRate, unitRatesOf } from '#/masters/items/rules/unitRates'

/** One more unit that the item is sold in, as typed. */
export interface RateRow {
  unit: string
  /** How many of the item's own units it holds. */
  factor: string
  rate: string
  mrp: string
}

/** What the form keeps of an item's prices: texts as typed, which become money when it saves. */
export interface PricingText {
  purchase: string
  mrp: string
  min: string
  /**
   * Says how `disc` is read: "12.5" is 1250 basis points with %, and 1250 paise with ₹.
   */
  discMode: '%' | '₹'
  disc: string
  /** Empty for the shop's own choice, as is `stock`. */
  inclusive: '' | 'yes' | 'no'
  stock: '' | 'ALLOW' | 'WARN' | 'BLOCK'
  rates: readonly RateRow[]
}

export const MOST_RATES = 10

export const EMPTY_ROW: RateRow = { unit: '', factor: '', rate: '', mrp: '' }

/**
 * Only null is left blank. A stored 0 is shown, so it is not mistaken for a price that was never
 * set.
 */
const moneyText = (paise: number | null): string => (paise === null ? '' : paiseToInput(paise))

const rowOf = ({ unit, factor, ratePaise, mrpPaise }: UnitRate): RateRow => ({
  unit,
  factor,
  rate: moneyText(ratePaise),
  mrp: mrpPaise ? paiseToInput(mrpPaise) : '',
})

/**
 * Any other stored value falls back to the shop's own choice.
 */
const stockRuleOf = (rule: string | null | undefined): PricingText['stock'] =>
  rule === 'ALLOW' || rule === 'WARN' || rule === 'BLOCK' ? rule : ''

type Priced = Pick<
  Product,
  | 'purchasePricePaise'
  | 'mrpPaise'
  | 'minSellingPricePaise'
  | 'defaultDiscountBps'
  | 'defaultDiscountPaise'
  | 'priceIncludesTax'
  | 'negativeStockPolicy'
  | 'unitRates'
>

export function pricingFrom(item?: Priced): PricingText {
  if (!item) {
    return {
      purchase: '',
      mrp: '',
      min: '',
      disc: '',
      inclusive: '',
      stock: '',
      discMode: '%',
      rates: [],
    }
  }
  // A discount in rupees goes before one in percent if both are stored. 1250 basis points are
  // shown as "12.5".
  const { defaultDiscountPaise: rupees, defaultDiscountBps: bps, priceIncludesTax } = item
  return {
    purchase: moneyText(item.purchasePricePaise),
    mrp: moneyText(item.mrpPaise),
    min: moneyText(item.minSellingPricePaise),
    discMode: rupees ? '₹' : '%',
    disc: rupees ? paiseToInput(rupees) : bps ? String(bps / 100) : '',
    inclusive: priceIncludesTax === null ? '' : priceIncludesTax ? 'yes' : 'no',
    stock: stockRuleOf(item.negativeStockPolicy),
    rates: unitRatesOf(item).map(rowOf),
  }
}

/**
 * A row with nothing but spaces is blank too, and is skipped instead of being refused.
 */
const isBlank = ({ unit, factor, rate, mrp }: RateRow): boolean =>
  `${unit}${factor}${rate}${mrp}`.trim() === ''

/**
 * Marks what the user can mend, so that `pricingOf` can tell it from a real failure.
 */
class Unreadable extends Error {}

/**
 * Blank text gives null and is no error. Text that `parse` answers with null throws; a 0 is let
 * through, and the caller decides what it means.
 */
function read(text: string, parse: (text: string) => number | null, problem: string) {
  if (text.trim() === '') return null
  const value = parse(text)
  if (value === null) throw new Unreadable(problem)
  return value
}

const BAD_ROW = trk('Each other unit needs its name, how many it holds and its rate.')

function rateOf(row: RateRow, baseUnit: string): UnitRate {
  const unit = row.unit.trim().toUpperCase()
  const ratePaise = typedPaise(row.rate)
  if (!unit || !isPackFactor(row.factor) || ratePaise === null) throw new Unreadable(BAD_ROW)
  // Units are compared trimmed and in capitals, so "pcs" clashes with "PCS".
  if (unit === baseUnit.trim().toUpperCase()) {
    throw new Unreadable(trk('The item is sold in this unit already. Take that row out.'))
  }
  const mrpPaise = read(row.mrp, typedPaise, trk('Type the MRP in rupees, like 45 or 45.50.'))
  return { unit, factor: row.factor.trim(), ratePaise, mrpPaise: mrpPaise || null }
}

/** The prices that the texts say, or the first thing about them that cannot be read. */
export function pricingOf(
  text: PricingText,
  baseUnit: string,
): { pricing: ItemPricing; problem: null } | { pricing: null; problem: string } {
  const { discMode, disc, inclusive } = text
  try {
    const money = (typed: string, problem: string) => read(typed, typedPaise, problem)
    const rates = text.rates.filter((row) => !isBlank(row)).map((row) => rateOf(row, baseUnit))
    // The set keeps each unit once, so it is smaller than the list as soon as two rows share a
    // unit. The names are already in capitals here.
    if (new Set(rates.map(({ unit }) => unit)).size < rates.length) {
      throw new Unreadable(trk('Two rows have the same unit. Take one out.'))
    }
    const off = disc.trim() === '' ? '0' : disc
    // The fields are read in this order, after the rows, and that decides which problem is told
    // first. The discount is read only for the chosen mode, so the other field is null. A
    // discount, MRP or lowest price of 0 is stored as null, but a purchase price of 0 is kept.
    return {
      problem: null,
      pricing: {
        purchasePricePaise: money(
          text.purchase,
          trk('Type the purchase price in rupees, like 45 or 45.50.'),
        ),
        mrpPaise: money(text.mrp, trk('Type the MRP in rupees, like 45 or 45.50.')) || null,
        minSellingPricePaise:
          money(text.min, trk('Type the lowest price in rupees, like 45 or 45.50.')) || null,
        defaultDiscountBps:
          (discMode === '%' &&
            read(off, percentToBps, trk('Type the discount as a percentage, like 5 or 12.5.'))) ||
          null,
        defaultDiscountPaise:
          (discMode === '₹' && money(off, trk('Type the discount in rupees, like 5 or 12.50.'))) ||
          null,
        priceIncludesTax: inclusive === '' ? null : inclusive === 'yes',
        negativeStockPolicy: text.stock || null,
        unitRates: rates.map(({ mrpPaise, ...rate }) => (mrpPaise ? { ...rate, mrpPaise } : rate)),
      },
    }
  } catch (error) {
    if (error instanceof Unreadable) return { pricing: null, problem: error.message }
    throw error
  }
}

/** A batch's printed price: undefined while nothing is typed, null for what is no price. */
export function unitMrpFromField(
  text: string,
  parse: (text: string) => number | null,
): number | null | undefined {
  // Blank must be caught before parsing, so that "nothing typed" stays apart from 0 or unreadable
  // text, which both give null.
  if (text.trim() === '') return undefined
  return parse(text) || null
}
