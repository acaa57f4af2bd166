import { baseUnitOf, packOptions, packStockQuantity } from '#/billing/packUnits'
import { millisToQtyString, qtyToMillis } from '#/billing/units'
import { unitFromSpoken } from '#/masters/items/form/rules/units'

/** Units of one measure, each in a part of which all of them have whole numbers. */
const MEASURES: readonly Readonly<Partial<Record<string, number>>>[] = [
  { GMS: 1, KGS: 1000, QTL: 100_000, TON: 1_000_000 },
  { MLT: 1, LTR: 1000 },
  // Tenths of a millimetre.
  { CMS: 100, INCH: 254, FEET: 3048, MTR: 10_000, RMT: 10_000 },
  { PCS: 1, NOS: 1, DOZ: 12 },
]

interface SoldItem {
  unit?: string | null | undefined
  /** Its packs, as far as this phone knows them. */
  unitRates?: readonly unknown[] | null | undefined
}

/**
 * A quantity in the unit that the item is kept in: 250 gram of what is sold by the kilo are 0.25. Null where
 * one does not go into the other. What was said without a unit is in the item's own.
 */
export function inItemUnit(
  quantity: string,
  said: string | null | undefined,
  item: SoldItem,
): string | null {
  const word = (said ?? '').trim()
  const base = baseUnitOf(item)
  const unit = unitFromSpoken(word) ?? word.toUpperCase()
  if (!word || unit === base) return quantity
  const pack = packOptions(item).find((option) => option.unit === unit)
  if (pack) return packStockQuantity(quantity, pack.factor)
  const measure = MEASURES.find((units) => units[unit] && units[base])
  const [from, to] = [measure?.[unit], measure?.[base]]
  const millis = qtyToMillis(quantity)
  if (!from || !to || millis === null) return null
  const own = Math.round((millis * from) / to)
  return own > 0 && Number.isSafeInteger(millis * from) ? millisToQtyString(own) : null
}
