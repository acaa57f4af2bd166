/*
 * Describes, column by column, how a row of `invoice_lines` is read and how a pulled bill line
 * fills it. A kind from `kinds` gives a column its `read` and `store`. A `pull` of its own takes
 * over where the value must be chosen among several sent fields or worked out from them. The two
 * ids at the end are not filled from here.
 */
import { gstPaiseOf, type TaxedRecord } from '#/billing/taxLines'
import { fieldsIn, ownWay } from './Field'
import {
  choice,
  figure,
  flag,
  list,
  number,
  sum,
  text,
  textsIfTold,
  time,
  traded,
  words,
} from './kinds'
import { numberOf, textOf, type Pulled } from './pulledValues'

const field = fieldsIn<'invoice_lines'>()

/**
 * A factor of one says nothing, so it becomes null, as does an empty text. 1, "1" and "1.00" give
 * null, while 12 gives "12" and "1.5" stays as it is.
 */
const factorOf = (factor: unknown): string | null => {
  const text = typeof factor === 'number' ? String(factor) : textOf(factor)
  return text && !/^1(\.0+)?$/.test(text) ? text : null
}

/**
 * Where a kind is spread with another kind's `read`, the row still tells "not said" from nought,
 * but readers do not: `number.store` keeps an absent discount as null, and `sum.read` turns that
 * into 0.
 */
export const LINE_FIELDS = {
  name: field('name', words, { as: 'sourceName' }),
  hsnCode: field('hsn_code', words, {
    pull: (line) => textOf(line['hsnCode']) ?? textOf(line['sacCode']) ?? '',
  }),
  unit: field('unit', words, {
    // A wedding or a haircut is no piece.
    pull: (line) => textOf(line['unit']) ?? (textOf(line['productId']) ? 'PCS' : ''),
  }),
  qty: field('qty', words, {
    // The column holds text, so a sent 2.5 becomes "2.5", and a sent text keeps its digits as they
    // came.
    pull: ({ quantity }) =>
      typeof quantity === 'number' ? String(quantity) : (textOf(quantity) ?? ''),
  }),
  unitPricePaise: field('unit_price_paise', figure, {
    // With 11800 inclusive and 10000 as the unit price, a line whose price includes tax stores
    // 11800, any other 10000. A flagged line without a usable inclusive price falls back to the
    // unit price.
    pull: (line) =>
      (line['priceIncludesTax'] ? numberOf(line['inclusivePricePaise']) : null) ??
      numberOf(line['unitPricePaise']) ??
      0,
  }),
  gstRateBps: field('gst_rate_bps', figure),
  /** Empty where nobody has said. */
  cessRateBps: field('cess_rate_bps', number, { as: 'cessBps' }),
  lineSubtotalPaise: field('line_subtotal_paise', figure, { as: 'taxableAmountPaise' }),
  discountPaise: field('discount_paise', sum),
  lineTaxPaise: field('line_tax_paise', figure, {
    pull: (line) => gstPaiseOf(line as Pulled & TaxedRecord),
  }),
  lineTotalPaise: field('line_total_paise', figure),
  discountBps: field('discount_bps', { ...number, read: sum.read }),
  flatDiscountPaise: field('flat_discount_paise', { ...number, read: sum.read }),
  priceIncludesTax: field('price_includes_tax', { ...choice, read: flag.read }),
  mrpPaise: field('mrp_paise', number),
  /** What the item itself cost on that day. */
  ownPricePaise: field('own_price_paise', number),
  freeQty: field('free_qty', text, {
    pull: (line) => {
      // One digit other than nought is enough: "0.50" is kept, "0.00" becomes null.
      const free = textOf(line['freeQuantity'])
      return /[1-9]/.test(free ?? '') ? free : null
    },
  }),
  unitFactor: field('unit_factor', text, { pull: (line) => factorOf(line['unitFactor']) }),
  isCharge: field('is_charge', { ...choice, read: flag.read }),
  isLiquor: field('is_liquor', flag),
  serialNumbers: field('serial_numbers', list),
  /** Unlike an empty list, nothing says that nobody has told. */
  returnedSerials: field('returned_serials', textsIfTold, {
    // An empty list is stored as "[]" here, where `listOf` would give null and so lose that the
    // server has told.
    pull: ({ returnedSerials }) =>
      Array.isArray(returnedSerials) ? JSON.stringify(returnedSerials) : null,
  }),
  refillDays: field('refill_days', number),
  schemeId: field('scheme_id', text),
  drugSchedule: field('drug_schedule', text),
  tradeFields: field('trade_fields', traded),
  batchNo: field('batch_no', text),
  batchExpDate: field('batch_exp_date', time),
  // By the phone's own ids: see `applyBills`.
  invoiceId: field('invoice_id', words, ownWay),
  productId: field('product_id', words, ownWay),
}
