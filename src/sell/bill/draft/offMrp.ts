import { timesOver } from '#/billing/rounding'
import { paiseToInput } from '#/billing/units'
import { mrpAfterDiscountPaise, mrpDiscountPct } from '#/desks/retail/rules/mrpDiscount'
import type { Customer } from '#/store/records/Customer'
import type { Product } from '#/store/records/Product'
import type { BillDraft, BillRow } from './BillDraft'

/** Those of a schedule are never sold for less. */
const isDiscounted = ({ saltComposition, hsnCode, drugSchedule }: Product): boolean =>
  !drugSchedule && (Boolean(saltComposition) || Boolean(hsnCode?.startsWith('30')))

/** What the shop asks of everybody, with its GST. */
const ownPricePaise = ({ sellingPricePaise, gstRateBps }: Product, inclusive: boolean): number =>
  inclusive ? sellingPricePaise : timesOver(sellingPricePaise, 10_000 + (gstRateBps ?? 0), 10_000)

/** A medicine that nobody has priced costs its customer as much less than the MRP as was agreed. */
export const offMrp =
  ({ customer, options }: Pick<BillDraft, 'customer' | 'options'>) =>
  (row: BillRow): BillRow =>
    // A price list has its own prices.
    options.priceListId ? row : withOffMrp(row, customer)

function withOffMrp(row: BillRow, customer: Customer | null): BillRow {
  const { product, inclusive } = row
  const pct = mrpDiscountPct(customer?.tradeFields)
  const isOpen = !row.price && !row.discount && !row.pct && !row.stored && row.unit === null
  if (pct === 0 || !isOpen || !product?.mrpPaise || !isDiscounted(product)) return row
  const paise = mrpAfterDiscountPaise(product.mrpPaise, pct)
  if (ownPricePaise(product, inclusive) <= paise) return row
  return { ...row, price: paiseToInput(paise), inclusive: true, remembered: { inclusive } }
}
