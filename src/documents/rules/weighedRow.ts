import { isByGram, isJewelItem } from '#/trade/rules/jewels/jewelLine'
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

/** Without a price of its own an ornament has none before it is weighed: the server would refuse the document. */
export function lacksWeight({ rate, unit, product, tradeFields }: DocLineRow): boolean {
  const item = product?.tradeFields
  const isWeighed = [item, tradeFields].some((fields) => fields?.['netWt'])
  const isOrnament = isJewelItem(item) || isJewelItem(tradeFields)
  return isOrnament && !isWeighed && rate.trim() === '' && !isByGram(item ?? tradeFields, unit)
}
