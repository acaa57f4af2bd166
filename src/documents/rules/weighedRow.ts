import { isPriceByWeight, isSameOrnament, withoutBreakup } from '#/trade/rules/jewels/weighed'
import { rupeesToPaise } from '#/billing/units'
import type { TradeValues } from '#/trade/rules/tradeField'
import type { DocLineRow } from './docLine'

/** An ornament that is weighed again gets a new price: the rate that its old weight gave must not stay. */
export function weighedRow(
  { rate, tradeFields: before }: DocLineRow,
  tradeFields: TradeValues | undefined,
): Partial<DocLineRow> {
  const isOld = isPriceByWeight(before, rupeesToPaise(rate)) && !isSameOrnament(before, tradeFields)
  return isOld ? { rate: '', tradeFields: withoutBreakup(tradeFields) } : { tradeFields }
}
