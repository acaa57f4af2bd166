import { millisToQtyString } from '#/billing/units'
import type { FieldValues } from '#/trade/rules/withField'

export interface BoxQuantity {
  boxes: number
  /** In one box. */
  grams: number
  quantity: string
  unit: string
}

const GRAMS = /^(g|gms?|grams?)$/i
const KILOGRAMS = /^(kgs?|kilos?|kilograms?)$/i

const boxesOf = (line: FieldValues) => ({
  boxes: Number(line?.['boxCount']),
  grams: Number(line?.['boxGrams']),
})

const isWithin = (value: number, most: number): boolean =>
  Number.isInteger(value) && value >= 1 && value <= most

/** What boxes of sweets weigh together, in the unit that the line is sold by. */
export function boxQuantity(line: FieldValues, unit: string): BoxQuantity | null {
  const { boxes, grams } = boxesOf(line)
  if (!isWithin(boxes, 999) || !isWithin(grams, 100_000)) return null
  const all = boxes * grams
  const name = unit.trim()
  if (GRAMS.test(name)) return { boxes, grams, quantity: String(all), unit }
  // A gram is a thousandth of what the line counts in.
  return KILOGRAMS.test(name) ? { boxes, grams, quantity: millisToQtyString(all), unit } : null
}

/** What a line has before anybody has typed how much of it is sold. */
const UNTYPED = '1'

/** The quantity follows the boxes until somebody types what was weighed. */
export function qtyByBoxes(
  qty: string,
  before: FieldValues,
  now: FieldValues,
  unit: string,
): string {
  const was = boxQuantity(before, unit)?.quantity
  const is = boxQuantity(now, unit)?.quantity
  const isTyped = qty.trim() !== '' && qty !== (was ?? UNTYPED)
  return is === was || isTyped ? qty : (is ?? UNTYPED)
}

export function boxNeedsWeightUnit(line: FieldValues, unit: string): boolean {
  const { boxes, grams } = boxesOf(line)
  const isTyped = [boxes, grams].every((value) => Number.isInteger(value) && value > 0)
  return isTyped && boxQuantity(line, unit) === null
}
