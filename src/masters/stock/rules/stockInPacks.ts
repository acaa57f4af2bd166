import { groupedCount, millisToQtyString } from '#/billing/units'
import { largestOf, packsOf, stockMillis, wholePacks } from './packs'

/** "2 BOX + 1 PCS": the stock in the largest pack of which there is a whole one; null where there is none. */
export function stockInPacks(
  quantity: string | number,
  baseUnit: string | null | undefined,
  rates: readonly unknown[] | null | undefined,
): string | null {
  const millis = stockMillis(quantity)
  if (millis === null) return null
  const whole = packsOf(baseUnit, rates).filter(({ millionths }) => millis * 1000 >= millionths)
  const pack = largestOf(whole)
  if (!pack) return null
  const { packs, rest } = wholePacks(millis, pack)
  const loose = [millisToQtyString(rest), baseUnit?.trim().toUpperCase()].filter(Boolean).join(' ')
  return `${groupedCount(packs)} ${pack.unit}${rest > 0 ? ` + ${loose}` : ''}`
}
