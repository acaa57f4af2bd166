type Typed = string | number | null | undefined

/** A number above 0, or null. */
function positive(value: Typed): number | null {
  const number =
    typeof value === 'string' && value.trim() === '' ? Number.NaN : Number(value ?? NaN)
  return Number.isFinite(number) && number > 0 ? number : null
}

const twoDecimals = (value: number): string => String(Number(value.toFixed(2)))

function neededArea(area: number, wastagePct: Typed): number {
  const wastage = positive(wastagePct) ?? 0
  return wastage <= 100 ? (area * (100 + wastage)) / 100 : area
}

/** A division that lands a hair above a whole number asks for no further box. */
const HAIR = 0.001

/** How many boxes cover an area in square feet. */
export function boxesFor(area: Typed, perBox: Typed, wastagePct?: Typed): number | null {
  const [sqft, each] = [positive(area), positive(perBox)]
  if (sqft === null || each === null) return null
  return Math.max(1, Math.ceil(neededArea(sqft, wastagePct) / each - HAIR))
}

/** Square feet in one of the units in which tiles are sold by their area. */
const SQFT_IN: Readonly<Record<string, number>> = { SQF: 1, SQM: 10.7639 }

const sqftIn = (unit: string): number | undefined => SQFT_IN[unit.trim().toUpperCase()]

/** What a line counts for so many boxes: tiles that are sold by the square foot, by what these cover. */
export function quantityOfBoxes(boxes: number, perBox: Typed, unit: string): string {
  const [each, sqft] = [positive(perBox), sqftIn(unit)]
  return String(each && sqft ? Number(((boxes * each) / sqft).toFixed(3)) : boxes)
}

/** The other way round. */
export function boxesOfQuantity(quantity: Typed, perBox: Typed, unit: string): Typed {
  const [count, each, sqft] = [positive(quantity), positive(perBox), sqftIn(unit)]
  return count && each && sqft ? (count * sqft) / each : quantity
}

/** What the boxes cover and what the area needs, when that is more. */
export function tileShortBy(
  area: Typed,
  perBox: Typed,
  boxes: Typed,
  wastagePct?: Typed,
): { covers: string; needs: string } | null {
  const [sqft, each, count] = [positive(area), positive(perBox), positive(boxes)]
  if (sqft === null || each === null || count === null) return null
  const covers = count * each
  const needs = neededArea(sqft, wastagePct)
  return covers + HAIR < needs ? { covers: twoDecimals(covers), needs: twoDecimals(needs) } : null
}

/** Sold by area, length, weight or volume, or in rolls, bags and bundles: no boxes to count. */
const NO_TILE_NOTE_UNITS = ['SQF', 'SQM', 'MTR', 'ROLL', 'BAG', 'BDL', 'KGS', 'TON', 'LTR']

function boxWord(unit: string, quantity: number): string {
  if (!['', 'BOX', 'PCS', 'NOS'].includes(unit)) return unit.toLowerCase()
  return quantity === 1 ? 'box' : 'boxes'
}

/** The area under a tile line, and the price of a square foot. Printed, so always in English. */
export function tileLineNote(
  quantity: Typed,
  unit: string | null | undefined,
  perBox: Typed,
  ratePaise: number | null | undefined,
  money: (paise: number) => string,
): string | null {
  const [count, each] = [positive(quantity), positive(perBox)]
  const code = (unit ?? '').toUpperCase()
  if (count === null || each === null || NO_TILE_NOTE_UNITS.includes(code)) return null
  const area = `${count} ${boxWord(code, count)} x ${twoDecimals(each)} sq ft = ${twoDecimals(count * each)} sq ft`
  const thousandths = Math.round(each * 1000)
  if (!Number.isInteger(ratePaise) || !ratePaise || ratePaise < 0 || thousandths === 0) return area
  const perSqft = Math.floor((ratePaise * 2000 + thousandths) / (2 * thousandths))
  return `${area} @ ${money(perSqft)} / sq ft`
}
