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
 * the tag say, until somebody types another.
 */
export function netFollows(before: FieldValues, now: TradeValues | null): TradeValues | null {
  const [was, net] = [textOf(before?.['netWt']), netIn(now)]
  const isTyped = was !== '' && was !== netIn(before)
  if (isTyped || textOf(now?.['netWt']) !== was || net === netIn(before)) return now
  return withField(now, 'netWt', net)
}
