import { jewelLineEstimate, type RateBoard } from './jewelLine'

/** What one unit of an ornament costs today; null when the board cannot tell. */
export function boardPriceOf(
  fields: Readonly<Record<string, unknown>> | null | undefined,
  unit: string | null | undefined,
  board: RateBoard | null | undefined,
): number | null {
  const estimate = jewelLineEstimate(fields, null, unit, board)
  return estimate?.ok ? estimate.price.unitPricePaise : null
}
