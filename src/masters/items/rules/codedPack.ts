import { baseUnitOf, packOptions, type PackOption } from '#/billing/packUnits'
import type { Product } from '#/store/records/Product'
import { STRIP_UNIT, TABLET_UNIT } from '../form/rules/strips'

/**
 * What carries the barcode of a medicine that is sold by the tablet, too: the strip. No tablet has one, and a strip
 * that was scanned would go for the price of a tablet. Null for all other goods.
 */
export function codedPack(item: Pick<Product, 'unit' | 'unitRates'>): PackOption | null {
  if (baseUnitOf(item) !== TABLET_UNIT) return null
  return packOptions(item).find(({ unit }) => unit === STRIP_UNIT) ?? null
}
