import { baseUnitOf, type PackOption, packOptions, packStockQuantity } from '#/billing/packUnits'
import { millisToQtyString } from '#/billing/units'
import { unitFromSpoken } from '#/masters/items/form/rules/units'

/** How many of the smallest of its kind each unit holds: grams, millilitres, millimetres, pieces. */
const MEASURES: readonly Readonly<Record<string, number>>[] = [
  { GMS: 1, KGS: 1000, QTL: 100_000, TON: 1_000_000 },
  { MLT: 1, LTR: 1000 },
  { CMS: 10, MTR: 1000, RMT: 1000 },
  { INCH: 1, FEET: 12 },
  // A packet of what is sold by the piece is one; how many a box holds, only its item can say.
  { PCS: 1, NOS: 1, PKT: 1, BTL: 1, PLT: 1, SHEET: 1, COIL: 1, DOZ: 12 },
  ...['PAIR', 'SET', 'TIN', 'BOX', 'BAG', 'STRIP', 'VIAL', 'ROLL', 'BDL'].map((unit) => ({
    [unit]: 1,
    DOZ: 12,
  })),
]

interface MeasuredItem {
  unit?: string | null | undefined
  unitRates?: readonly unknown[] | null | undefined
}

/** What shops call the pack that holds many: whoever says "case" or "box" means whichever of them there is. */
const CASES = ['CASE', 'CTN', 'CARTON', 'PETI']
const ALSO: Readonly<Record<string, readonly string[]>> = {
  CASE: [...CASES, 'BOX'],
  BOX: ['BOX', ...CASES],
  // "5 sheet mica" are five of what holds 32 square feet, though the shop calls that a piece.
  SHEET: ['SHEET', 'PCS'],
  COIL: ['COIL', 'PCS'],
}

const codeOf = (word: string): string => unitFromSpoken(word) ?? word.toUpperCase()

/** The pack of an item that was meant by a spoken unit. */
export function packSaid(item: MeasuredItem, saidUnit: string): PackOption | undefined {
  const said = codeOf(saidUnit.trim())
  const options = packOptions(item)
  const found = (ALSO[said] ?? [said]).map((name) => options.find(({ unit }) => unit === name))
  return found.find(Boolean)
}

const QUANTITY = /^(\d{1,9})(?:\.(\d{1,3}))?$/

/**
 * A quantity as it was said in the item's own unit: 200 gram of an item that is sold by the kilo are "0.2". Null
 * where the one does not tell how much of the other it is.
 */
export function inItemsUnit(
  quantity: string,
  saidUnit: string | null | undefined,
  item: MeasuredItem,
): string | null {
  const own = baseUnitOf(item)
  const word = (saidUnit ?? '').trim()
  const said = word ? codeOf(word) : own
  if (said === own) return quantity.trim()
  const pack = packSaid(item, said)
  if (pack) return packStockQuantity(quantity, pack.factor)
  const measure = MEASURES.find((units) => said in units && own in units)
  const found = QUANTITY.exec(quantity.trim())
  if (!measure || !found) return null
  const millis = Number(found[1]) * 1000 + Number((found[2] ?? '').padEnd(3, '0'))
  const own1000 = (millis * (measure[said] ?? 0)) / (measure[own] ?? 1)
  // What is smaller than a thousandth of its unit cannot be billed.
  return Number.isSafeInteger(own1000) && own1000 > 0 ? millisToQtyString(own1000) : null
}
