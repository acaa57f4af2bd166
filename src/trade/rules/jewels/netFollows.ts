import { netWeightOf } from '#/billing/jewelleryPrice'
import { textOf } from '#/billing/textOf'
import type { TradeValues } from '../tradeField'
import { type FieldValues, withField } from '../withField'

const netIn = (fields: FieldValues): string => {
  const gross = textOf(fields?.['grossWt'])
  return (gross && netWeightOf(gross, textOf(fields?.['stoneWt']))) || ''
}

/**
 * An ornament is priced by its net weight. That follows from the gross weight and the stones, which are what the scale and
 * the tag say, until somebody types another. What is sold by the gram has none: it is weighed by its quantity, and would
 * be priced by both.
 */
export function netFollows(
  before: FieldValues,
  now: TradeValues | null,
  unit: string | null | undefined,
): TradeValues | null {
  const [was, net] = [textOf(before?.['netWt']), netIn(now)]
  if (was === '' && unit?.toUpperCase() === 'GMS') return now
  const isTyped = was !== '' && was !== netIn(before)
  if (isTyped || textOf(now?.['netWt']) !== was || net === netIn(before)) return now
  return withField(now, 'netWt', net)
}
