import { type HeldRate, isJewelItem, jewelLineEstimate, soldFields } from './jewelLine'

interface PieceLine {
  unitPricePaise?: number
  tradeFields?: Record<string, unknown>
  /** The day's rate, while a lower one that is held for the customer counts. */
  dayRatePaise?: number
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
  const nameOf = (key: string): string => {
    const value = tradeFields?.[key]
    return typeof value === 'string' ? value.trim().toUpperCase() : ''
  }
  const row = {
    metal: nameOf('metal'),
    purity: nameOf('purity'),
    ratePerGramPaise: dayPaise,
    rateDay: '',
  }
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
