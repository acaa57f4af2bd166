import { factorMillis as millisOf } from '#/billing/packUnits'
import { timesOverDown } from '#/billing/rounding'
import { textOf } from '#/billing/textOf'
import { isValueObject } from '#/trade/rules/cleanTradeFields'
import { codedPack } from './codedPack'

/** Another unit that an item is sold in, with its own price. */
export interface UnitRate {
  unit: string
  /** How many of the item's own units it holds, as decimal text. */
  factor: string
  ratePaise: number | null
  /** Printed on the pack. */
  mrpPaise: number | null
}

interface SoldItem {
  unit?: string | null
  unitRates: readonly unknown[]
  mrpPaise: number | null
  sellingPricePaise?: number | null
}

const paiseOf = (value: unknown): number | null =>
  typeof value === 'number' && Number.isSafeInteger(value) && value >= 0 ? value : null

/** The list is stored as JSON, so an entry may hold anything. */
export const unitRatesOf = (item: Pick<SoldItem, 'unitRates'>): UnitRate[] =>
  item.unitRates.flatMap((entry): UnitRate[] => {
    if (!isValueObject(entry)) return []
    const { unit, factor, ratePaise, mrpPaise } = entry
    if (typeof unit !== 'string' || !unit) return []
    const text = textOf(factor)
    return [{ unit, factor: text, ratePaise: paiseOf(ratePaise), mrpPaise: paiseOf(mrpPaise) }]
  })

/** As a batch has it: the price on a strip is that of all its tablets. */
export interface PackMrp {
  mrpPaise?: number | null
  packMillis?: number | null
}

/** What is printed on a batch, for so many thousandths of the item's own unit: ten tablets may not cost more than their strip. */
export const batchMrp = ({ mrpPaise = null, packMillis }: PackMrp, millis: number): number | null =>
  mrpPaise && timesOverDown(mrpPaise, millis, packMillis ?? 1000)

/**
 * Whoever counts tablets still types what their strip says, since nothing is printed on a tablet. It is the strip's
 * where it lies nearer, by ratio, to the price of a whole strip than to that of one tablet.
 */
export function printedPack(item: SoldItem, batch: PackMrp): PackMrp {
  const strip = batch.packMillis ? null : codedPack(item)
  const packMillis = strip && millisOf(strip.factor)
  const isOfStrip =
    packMillis &&
    (batch.mrpPaise ?? 0) ** 2 > ((item.sellingPricePaise ?? 0) ** 2 * packMillis) / 1000
  return isOfStrip ? { ...batch, packMillis } : batch
}

/** The MRP of what a line sells, and how many thousandths of it the line's unit holds. */
export function rowMrp(
  item: SoldItem,
  unit: string | null,
  factorMillis: number,
  sold: PackMrp,
): { mrpPaise: number | null; factorMillis: number } {
  const batch = printedPack(item, sold)
  // What is printed on the very strip, before what the last one had.
  if (batch.mrpPaise && batch.packMillis) {
    return { mrpPaise: batchMrp(batch, factorMillis), factorMillis: 1000 }
  }
  const own = unit && unitRatesOf(item).find((rate) => rate.unit === unit)?.mrpPaise
  return own
    ? { mrpPaise: own, factorMillis: 1000 }
    : { mrpPaise: batch.mrpPaise || item.mrpPaise, factorMillis }
}
