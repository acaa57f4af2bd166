import { timesOver } from '#/billing/rounding'
import { paiseToInput } from '#/billing/units'
import { mrpAfterDiscountPaise, mrpDiscountPct } from '#/desks/retail/rules/mrpDiscount'
import { type PackMrp, rowMrp } from '#/masters/items/rules/unitRates'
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

/** The MRP of one unit as it is sold, be it a tablet or a strip; an old batch may have another than its item. */
function mrpOf(row: BillRow, product: Product, pack: PackMrp): number {
  const { mrpPaise, factorMillis } = rowMrp(product, row.unit, factorMillisOf(row), pack)
  return timesOver(mrpPaise ?? 0, factorMillis, 1000)
}

type Sold = Pick<BillDraft, 'customer' | 'options'> & Partial<Pick<BillDraft, 'packMrps'>>

/** A medicine that nobody has priced costs its customer as much less than the MRP as was agreed. */
export const offMrp =
  ({ customer, options, packMrps }: Sold) =>
  (row: BillRow): BillRow =>
    // A price list has its own prices.
    options.priceListId ? row : withOffMrp(row, customer, packMrps?.[row.product?.id ?? ''] ?? {})

function withOffMrp(row: BillRow, customer: Customer | null, pack: PackMrp): BillRow {
  const { product, inclusive } = row
  const pct = mrpDiscountPct(customer?.tradeFields)
  const isOpen = !row.price && !row.discount && !row.pct && !row.stored
  if (pct === 0 || !isOpen || !product || !isDiscounted(product)) return row
  const mrpPaise = mrpOf(row, product, pack)
  const paise = mrpAfterDiscountPaise(mrpPaise, pct)
  if (mrpPaise === 0 || ownPricePaise(row) <= paise) return row
  return { ...row, price: paiseToInput(paise), inclusive: true, remembered: { inclusive } }
}
