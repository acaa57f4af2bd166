import { timesOver } from '#/billing/rounding'
import { paiseToInput } from '#/billing/units'
import { mrpAfterDiscountPaise, mrpDiscountPct } from '#/desks/retail/rules/mrpDiscount'
import { rowMrp } from '#/masters/items/rules/unitRates'
import type { Customer } from '#/store/records/Customer'
import type { Product } from '#/store/records/Product'
import { cataloguePriceOf } from '../estimate/priceOf'
import type { BillDraft, BillRow } from './BillDraft'
import { factorMillisOf } from './billRow'

/** Those of a schedule are never sold for less. */
const isDiscounted = ({ saltComposition, hsnCode, drugSchedule }: Product): boolean =>
  !drugSchedule && (Boolean(saltComposition) || Boolean(hsnCode?.startsWith('30')))

/** What the shop asks of everybody, with its GST. */
function ownPricePaise(row: BillRow): number {
  const paise = cataloguePriceOf(row) ?? 0
  return row.inclusive ? paise : timesOver(paise, 10_000 + (row.product?.gstRateBps ?? 0), 10_000)
}

/** The MRP of one unit as it is sold, be it a tablet or a strip. */
function mrpOf(row: BillRow, product: Product): number {
  const { mrpPaise, factorMillis } = rowMrp(product, row.unit, factorMillisOf(row), {})
  return timesOver(mrpPaise ?? 0, factorMillis, 1000)
}

/** A medicine that nobody has priced costs its customer as much less than the MRP as was agreed. */
export const offMrp =
  ({ customer, options }: Pick<BillDraft, 'customer' | 'options'>) =>
  (row: BillRow): BillRow =>
    // A price list has its own prices.
    options.priceListId ? row : withOffMrp(row, customer)

function withOffMrp(row: BillRow, customer: Customer | null): BillRow {
  const { product, inclusive } = row
  const pct = mrpDiscountPct(customer?.tradeFields)
  const isOpen = !row.price && !row.discount && !row.pct && !row.stored
  if (pct === 0 || !isOpen || !product || !isDiscounted(product)) return row
  const mrpPaise = mrpOf(row, product)
  const paise = mrpAfterDiscountPaise(mrpPaise, pct)
  if (mrpPaise === 0 || ownPricePaise(row) <= paise) return row
  return { ...row, price: paiseToInput(paise), inclusive: true, remembered: { inclusive } }
}
