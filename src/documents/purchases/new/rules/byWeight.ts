import { purchaseCostFromWeight } from '#/documents/purchases/rules/purchaseWeight'
import type { TradeValues } from '#/trade/rules/tradeField'
import type { PurchaseRow, RowChange } from './purchaseRow'

/** What the trade writes on a row. Goods that are bought by weight get their rate from it. */
export function withTradeFields(
  { rate, tradeFields: before }: PurchaseRow,
  tradeFields: TradeValues | null,
): RowChange {
  const [was, cost] = [purchaseCostFromWeight(before), purchaseCostFromWeight(tradeFields)]
  if (cost === was) return { tradeFields }
  return { tradeFields, ...(cost ? { rate: cost } : rate === was && { rate: '' }) }
}
