import { packStockQuantity } from '#/billing/packUnits'
import { unitRatesOf } from '#/masters/items/rules/unitRates'
import type { InvoiceLine } from '#/store/records/InvoiceLine'
import type { Product } from '#/store/records/Product'

type Sold = Pick<InvoiceLine, 'qty' | 'unit' | 'unitFactor'>
type Item = Pick<Product, 'unit' | 'unitRates'>

/** As much again as a line sold: two boxes are two boxes, or their pieces where the shop packs them otherwise by now. */
export function soldAgain(
  { qty, unit, unitFactor }: Sold,
  item: Item,
): { qty: string; unit?: string } {
  if (!unitFactor || unit === item.unit) return { qty }
  const isPackedSo = unitRatesOf(item).some(
    (rate) => rate.unit === unit && Number(rate.factor) === Number(unitFactor),
  )
  return isPackedSo ? { qty, unit } : { qty: packStockQuantity(qty, unitFactor) ?? qty }
}
