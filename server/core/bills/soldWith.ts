import { indiaDay } from '#/billing/indiaDay'
import { soldWith } from '#/sell/bill/rules/lineDefaults'
import { isValueObject } from '#/trade/rules/cleanTradeFields'
import type { FieldValues } from '#/trade/rules/withField'
import type { Shop } from '../../frame/shop'
import { products } from '../items/items'
import { tradeViewOf } from '../settings/tradeViewOf'
import type { BillInput } from './input'

/** The lines with the warranty that runs from the day of the sale, and what else the customer's paper says of an item. */
export function withItemFacts(shop: Shop, lines: BillInput['lines'], at: string) {
  const trade = tradeViewOf(shop)
  const day = indiaDay(at)
  return lines.map((line) => {
    const item = line.productId ? products(shop).find(line.productId) : null
    if (!item) return line
    const sold = {
      tradeFields: item.tradeFields ?? {},
      autoPart: isValueObject(item.autoPart) ? item.autoPart : null,
    }
    const fields = soldWith(trade, sold, day, line.tradeFields as FieldValues)
    return fields === line.tradeFields ? line : { ...line, tradeFields: fields ?? null }
  })
}
