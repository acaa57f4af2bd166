import { timesOver, timesOverDown } from '#/billing/rounding'
import { paiseToInput, qtyToMillis } from '#/billing/units'
import { medicinePaise } from '#/desks/retail/rules/medicinePrice'
import { mrpDiscountPct } from '#/desks/retail/rules/mrpDiscount'
import type { PackMrp } from '#/masters/items/rules/unitRates'
import { soldAs } from '#/sell/till/shelf/packPrice'
import type { Customer } from '#/store/records/Customer'
import { currentTrade } from '#/trade/useTrade'
import { cataloguePriceOf } from '../estimate/priceOf'
import type { BillDraft, BillRow } from './BillDraft'
import { factorMillisOf } from './billRow'

/** With its GST. */
const withGst = ({ inclusive, product }: BillRow, paise: number): number =>
  inclusive ? paise : timesOver(paise, 10_000 + (product?.gstRateBps ?? 0), 10_000)

/** What the shop asks of everybody, and for how much. A grocer's sachets have a strip, too, and keep their price. */
function asked(row: BillRow) {
  const { product, unit, qty } = row
  const isByStrip = product && unit === null && (currentTrade() ?? 'pharmacy') === 'pharmacy'
  return isByStrip
    ? soldAs(product, qtyToMillis(qty) ?? 0)
    : { unit, factorMillis: factorMillisOf(row), ratePaise: cataloguePriceOf(row) ?? 0 }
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
  const { ratePaise, ...sold } = asked(row)
  const soldPaise = medicinePaise(product, {
    ...sold,
    ownPaise: withGst(row, ratePaise),
    isGstInside: inclusive,
    pack,
    pct: mrpDiscountPct(customer?.tradeFields),
  })
  // Rounded up, the tablets of a strip would cost more than what is printed on it.
  const paise = sold.unit === unit ? soldPaise : timesOverDown(soldPaise, 1000, sold.factorMillis)
  if (paise === withGst(row, cataloguePriceOf(row) ?? 0)) return row
  return { ...row, price: paiseToInput(paise), inclusive: true, remembered: { inclusive } }
}
