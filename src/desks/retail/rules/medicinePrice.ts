import { timesOver } from '#/billing/rounding'
import { type PackMrp, rowMrp } from '#/masters/items/rules/unitRates'
import type { Product } from '#/store/records/Product'
import { mrpAfterDiscountPaise } from './mrpDiscount'

type Medicine = Pick<
  Product,
  'mrpPaise' | 'unitRates' | 'saltComposition' | 'hsnCode' | 'drugSchedule'
>

interface Sale {
  /** What the shop asks of everybody for one such unit, with its GST. */
  ownPaise: number
  /** That is the price itself, as printed on packs. */
  isGstInside: boolean
  /** Null for the item's own unit. */
  unit: string | null
  factorMillis: number
  /** The batch that it is sold from; nothing while that is unknown. */
  pack: PackMrp
  /** How many per cent off the MRP were agreed with the customer. */
  pct: number
}

/** Those of a schedule are never sold for less. */
const isDiscounted = ({ saltComposition, hsnCode, drugSchedule }: Medicine): boolean =>
  !drugSchedule && (Boolean(saltComposition) || Boolean(hsnCode?.startsWith('30')))

/**
 * What a medicine costs whoever buys it, GST included. Makers change the MRP several times a year, and old and new
 * strips lie on one shelf: nobody may ask more than what is printed, and a shop that sells at the MRP would give the
 * new ones away at the old one.
 */
export function medicinePaise(item: Medicine, sale: Sale): number {
  const { ownPaise, isGstInside, unit, factorMillis, pack, pct } = sale
  const printedOn = (batch: PackMrp): number => {
    const { mrpPaise, factorMillis: millis } = rowMrp(item, unit, factorMillis, batch)
    return timesOver(mrpPaise ?? 0, millis, 1000)
  }
  const printedPaise = printedOn(pack)
  if (ownPaise === 0 || printedPaise === 0) return ownPaise
  const isByPack =
    isGstInside && pack.mrpPaise && (ownPaise > printedPaise || ownPaise === printedOn({}))
  const paise = isByPack ? printedPaise : ownPaise
  if (pct === 0 || !isDiscounted(item)) return paise
  return Math.min(paise, mrpAfterDiscountPaise(printedPaise, pct))
}
