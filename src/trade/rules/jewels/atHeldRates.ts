import {
  boardRowOf,
  type HeldRate,
  isJewelItem,
  jewelLineEstimate,
  type RateBoard,
  soldFields,
} from './jewelLine'

interface PieceLine {
  unitPricePaise?: number
  tradeFields?: Record<string, unknown>
  /** The day's rate, while a lower one that is held for the customer counts. */
  dayRatePaise?: number
}

function metalOf({ tradeFields }: PieceLine): { metal: string; purity: string } {
  const nameOf = (key: string): string => {
    const value = tradeFields?.[key]
    return typeof value === 'string' ? value.trim().toUpperCase() : ''
  }
  return { metal: nameOf('metal'), purity: nameOf('purity') }
}

/** A piece that was put aside, at the rate that the board has by now. */
export function atBoardRate<Line extends PieceLine>(
  line: Line,
  unit: string | null | undefined,
  board: RateBoard,
): Line {
  const { metal, purity } = metalOf(line)
  const dayRatePaise = boardRowOf(board, metal, purity)?.ratePerGramPaise
  if (dayRatePaise === undefined) return line
  const today = { ...line, dayRatePaise }
  const priced = atHeldRates(today, unit, [])
  return priced === today ? line : priced
}

/** A piece in the cart at the lower of the day's rate and those held for its customer. */
export function atHeldRates<Line extends PieceLine>(
  line: Line,
  unit: string | null | undefined,
  held: readonly HeldRate[],
): Line {
  const { tradeFields, dayRatePaise, ...others } = line
  const dayPaise = dayRatePaise ?? tradeFields?.['ratePaise']
  if (typeof dayPaise !== 'number' || !isJewelItem(tradeFields)) return line
  const row = { ...metalOf(line), ratePerGramPaise: dayPaise, rateDay: '' }
  const board = { items: [row], buyingItems: [] }
  const estimate = jewelLineEstimate(null, tradeFields, unit, board, held)
  if (!estimate?.ok) return line
  const isAsItWas =
    estimate.heldRateId === (tradeFields?.['rateLockId'] ?? null) &&
    estimate.price.ratePaise === tradeFields?.['ratePaise']
  if (isAsItWas) return line
  return {
    ...others,
    unitPricePaise: estimate.price.unitPricePaise,
    tradeFields: soldFields(tradeFields, estimate),
    ...(estimate.heldRateId !== null && { dayRatePaise: dayPaise }),
  } as Line
}
