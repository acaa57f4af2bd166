import { packStockQuantity } from '#/billing/packUnits'
import { unitRatesOf } from '#/masters/items/rules/unitRates'
import type { InvoiceLine } from '#/store/records/InvoiceLine'
import type { Product } from '#/store/records/Product'

type Sold = Pick<InvoiceLine, 'qty' | 'unit' | 'unitFactor'>
type Item = Pick<Product, 'unit' | 'unitRates'>

/** The goods of a line in their item's own unit, as a challan counts them: the grams of an ornament are no pack. */
export function inOwnUnit(
  { qty, unit, unitFactor }: Sold,
  item: Item,
): { qty: string; unit: string } {
  const isPacked = unitFactor && unit !== item.unit
  return { qty: (isPacked && packStockQuantity(qty, unitFactor)) || qty, unit: item.unit }
}

/** As much again as a line sold: two boxes are two boxes, or their pieces where the shop packs them otherwise by now. */
export function soldAgain(line: Sold, item: Item): { qty: string; unit?: string } {
  const { qty, unit, unitFactor } = line
  const isPackedSo = unitRatesOf(item).some(
    (rate) => rate.unit === unit && Number(rate.factor) === Number(unitFactor),
  )
  return isPackedSo ? { qty, unit } : { qty: inOwnUnit(line, item).qty }
}
