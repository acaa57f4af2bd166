import { trk } from '#/i18n/tr'
import { milliText, notANumber, plainNumber, qtyMilli, qtyTextProblem } from './quantities'

export const LOT_STEPS = ['ARRIVED', 'PART_SOLD', 'SOLD', 'SETTLED', 'CANCELLED'] as const
export type LotState = (typeof LOT_STEPS)[number]

export const BAGS_MAX = 100_000

const BAGS_WHOLE = trk('Bags must be a whole number')

/** Quantities in thousandths; settled is a lot that is in a patti. */
export function lotStepOf(
  qtyMilli: number,
  soldMilli: number,
  settled: boolean,
  cancelled: boolean,
): LotState {
  if (cancelled) return 'CANCELLED'
  if (settled) return 'SETTLED'
  if (soldMilli <= 0) return 'ARRIVED'
  return soldMilli >= qtyMilli ? 'SOLD' : 'PART_SOLD'
}

export const canSellLot = (state: LotState): boolean => state === 'ARRIVED' || state === 'PART_SOLD'

export const canSettleLot = (state: LotState): boolean => state === 'PART_SOLD' || state === 'SOLD'

export const leftMilli = (qtyMilli: number, soldMilli: number): number =>
  Math.max(0, qtyMilli - soldMilli)

/** In English; a screen says it by its own template. */
export const lotLabel = (lotNo: number): string => `Lot ${lotNo}`

/** What is wrong with the weights of a lot. */
export function lotWeightProblem(
  net: string,
  gross: string | null,
  bags: number | null | undefined,
): string | null {
  const netMilli = qtyMilli(net)
  if (netMilli === null) return trk('Type the net weight (up to 3 places)')
  if (netMilli === 0) return trk('The net weight must be more than 0')
  if (gross) {
    const grossMilli = qtyMilli(gross)
    if (grossMilli === null) return trk('Type the gross weight (up to 3 places)')
    if (grossMilli < netMilli) return trk('The gross weight cannot be less than the net weight')
  }
  const counted = bags ?? 0
  return Number.isInteger(counted) && counted >= 0 && counted <= BAGS_MAX ? null : BAGS_WHOLE
}

const SOLD = 'quantity sold'

/** What is wrong with a sale from a lot of which so much is left. */
export function saleProblem(
  quantity: unknown,
  leftMilli: number,
  bags: number,
  /** Null when the lot's bags are not counted. */
  bagsLeft: number | null,
): string | null {
  const milli = typeof quantity === 'string' ? qtyMilli(plainNumber(quantity)) : null
  if (milli === null) return qtyTextProblem(quantity, SOLD) ?? notANumber(SOLD)
  if (milli === 0) return `The ${SOLD} must be more than 0`
  if (milli > leftMilli) return `Only ${milliText(leftMilli)} of this lot is left to sell`
  if (!Number.isInteger(bags) || bags < 0) return BAGS_WHOLE
  if (bagsLeft !== null && bags > bagsLeft) return `Only ${bagsLeft} bags of this lot are left`
  return null
}
