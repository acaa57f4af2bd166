import { timesOver } from '#/billing/rounding'
import { paiseToInput } from '#/billing/units'
import { medicinePaise } from '#/desks/retail/rules/medicinePrice'
import { mrpDiscountPct } from '#/desks/retail/rules/mrpDiscount'
import type { PackMrp } from '#/masters/items/rules/unitRates'
import type { Customer } from '#/store/records/Customer'
import { cataloguePriceOf } from '../estimate/priceOf'
import type { BillDraft, BillRow } from './BillDraft'
import { factorMillisOf } from './billRow'

/** What the shop asks of everybody, with its GST. */
function ownPricePaise(row: BillRow): number {
  const paise = cataloguePriceOf(row) ?? 0
  return row.inclusive ? paise : timesOver(paise, 10_000 + (row.product?.gstRateBps ?? 0), 10_000)
}

type Sold = Pick<BillDraft, 'customer' | 'options'> & Partial<Pick<BillDraft, 'packMrps'>>

/** A medicine that nobody has priced costs what its pack and its customer make of the price. */
export const offMrp =
  ({ customer, options, packMrps }: Sold) =>
  (row: BillRow): BillRow =>
    // A price list has its own prices.
    options.priceListId ? row : withOffMrp(row, customer, packMrps?.[row.product?.id ?? ''] ?? {})

function withOffMrp(row: BillRow, customer: Customer | null, pack: PackMrp): BillRow {
  const { product, inclusive, unit } = row
  const isOpen = !row.price && !row.discount && !row.pct && !row.stored
  if (!isOpen || !product) return row
  const ownPaise = ownPricePaise(row)
  const paise = medicinePaise(product, {
    ownPaise,
    isGstInside: inclusive,
    unit,
    factorMillis: factorMillisOf(row),
    pack,
    pct: mrpDiscountPct(customer?.tradeFields),
  })
  if (paise === ownPaise) return row
  return { ...row, price: paiseToInput(paise), inclusive: true, remembered: { inclusive } }
}
