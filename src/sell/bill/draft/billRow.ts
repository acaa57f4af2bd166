import { factorMillis, inBaseUnit, packStockQuantity } from '#/billing/packUnits'
import { serviceKey, type ServiceItem } from '#/billing/serviceItem'
import { paiseToInput, qtyToMillis } from '#/billing/units'
import { unitRatesOf } from '#/masters/items/rules/unitRates'
import { randomUuid } from '#/platform/random'
import type { Product } from '#/store/records/Product'
import { isGstInPrice } from '#/trade/rules/jewels/isGstInPrice'
import { isJewelItem } from '#/trade/rules/jewels/jewelLine'
import type { BillRow } from './BillDraft'

const BLANK: Omit<BillRow, 'rowId'> = {
  product: null,
  service: null,
  qty: '1',
  price: '',
  discount: '',
  pct: '',
  inclusive: false,
  free: '',
  showFree: false,
  unit: null,
  unitFactor: null,
  serials: [],
  vehicles: [],
  refill: null,
  tradeFields: null,
  tableService: null,
  byAmount: '',
  remembered: null,
  isSettled: false,
  stored: null,
}

export const bpsToInput = (bps: number | null | undefined): string => (bps ? String(bps / 100) : '')

/** Empty for nothing. */
export const moneyToInput = (paise: number | null | undefined): string =>
  paise ? paiseToInput(paise) : ''

export const newRow = (product: Product, qty: string, inclusiveDefault: boolean): BillRow => ({
  ...BLANK,
  rowId: randomUuid(),
  product,
  qty,
  discount: moneyToInput(product.defaultDiscountPaise),
  pct: bpsToInput(product.defaultDiscountBps),
  inclusive: isGstInPrice(product, inclusiveDefault),
})

export const newServiceRow = (service: ServiceItem, qty: string, inclusive: boolean): BillRow => ({
  ...BLANK,
  rowId: randomUuid(),
  service,
  qty,
  inclusive,
})

/** Under which the bill keeps what belongs to the item and not to one of its lines. */
export const itemKeyOf = ({ product, service }: BillRow): string =>
  product ? product.id : serviceKey(service?.id ?? '')

export const nameOf = ({ product, service }: BillRow): string =>
  product?.name ?? service?.name ?? ''

export const unitOf = ({ unit, product, service }: BillRow): string =>
  unit ?? product?.unit ?? service?.unit ?? ''

/** Its price follows from its weight: nobody types or remembers one. */
export const isOrnament = ({ product, tradeFields }: Pick<BillRow, 'product' | 'tradeFields'>) =>
  isJewelItem(product?.tradeFields) || isJewelItem(tradeFields)

/** How many of the item's own units one sold unit holds, as the item says or said. */
export function unitFactorOf({ product, unit, unitFactor }: BillRow): string | null {
  if (!product || unit === null) return null
  return unitRatesOf(product).find((rate) => rate.unit === unit)?.factor ?? unitFactor
}

/**
 * As much of another item as was asked for: two strips are two strips of it, where it is sold so, and else as many
 * tablets. Everything but the quantity belonged to the first one.
 */
export function rowInsteadOf(row: BillRow, other: Product, inclusiveDefault: boolean): BillRow {
  const asked = unitOf(row)
  const isPacked = asked !== other.unit
  const unit = unitRatesOf(other).some((rate) => rate.unit === asked) ? asked : null
  const pieces = isPacked && !unit && packStockQuantity(row.qty, unitFactorOf(row) ?? '1')
  const made = newRow(other, pieces || row.qty, inclusiveDefault)
  return { ...made, rowId: row.rowId, unit: isPacked ? unit : null }
}

export const factorMillisOf = (row: BillRow): number =>
  factorMillis(unitFactorOf(row) ?? '') ?? 1000

/** How many pieces have a number of their own; null when the quantity comes to no whole pieces. */
export function serialsNeeded(row: BillRow): number | null {
  const sold = qtyToMillis(row.qty)
  if (sold === null) return null
  const pieces = inBaseUnit(sold + (qtyToMillis(row.free) ?? 0), unitFactorOf(row))
  return pieces % 1000 === 0 ? pieces / 1000 : null
}
