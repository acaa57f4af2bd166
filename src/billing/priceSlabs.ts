import { priceLine, type LineInput } from './computeLine'
import { baseQtyMillis } from './units'

/** Clothes and shoes: the GST rate depends on the taxable value of one piece. */
export interface PriceSlab {
  /** The highest value of one piece at this rate; the top slab has none. */
  upToPaise?: number | null
  rateBps: number
}

/** The first slab that a piece fits, in the order of the list; the last one when it fits none. */
export function slabRateBps(
  slabs: readonly PriceSlab[] | null | undefined,
  pieceMillis: number,
  taxableAtRate: (rateBps: number) => number,
): number | null {
  if (!slabs?.length) return null
  const fitting = slabs.find(
    ({ upToPaise, rateBps }) =>
      upToPaise == null || notAbove(taxableAtRate(rateBps), 1000, upToPaise, pieceMillis),
  )
  return (fitting ?? slabs[slabs.length - 1])?.rateBps ?? null
}

/** a × b ≤ c × d, exactly. */
function notAbove(a: number, b: number, c: number, d: number): boolean {
  const [left, right] = [a * b, c * d]
  return Number.isSafeInteger(left) && Number.isSafeInteger(right)
    ? left <= right
    : BigInt(a) * BigInt(b) <= BigInt(c) * BigInt(d)
}

/** Free pieces count as pieces, and a pack as the pieces in it. */
export function withSlabRate(
  line: LineInput,
  slabs: readonly PriceSlab[] | null | undefined,
  factorMillis = 1000,
  freeMillis = 0,
): LineInput {
  // Under the margin scheme the margin has a rate of its own, which no slab may put back.
  if (!slabs?.length || line.landFixedPaise !== undefined) return line
  const pieceMillis = baseQtyMillis(line.qtyMillis + freeMillis, factorMillis)
  return slabPicked({ ...line, gstRateSlabs: slabs, pieceMillis }, 0)
}

/** The line at the rate of its slabs once its share of a bill discount is off. */
export function slabPicked(line: LineInput, billSharePaise: number): LineInput {
  const gstRateBps = slabRateBps(
    line.gstRateSlabs,
    line.pieceMillis ?? line.qtyMillis,
    (rateBps) => priceLine(line, rateBps, billSharePaise, false).taxablePaise,
  )
  return gstRateBps === null || gstRateBps === line.gstRateBps ? line : { ...line, gstRateBps }
}
