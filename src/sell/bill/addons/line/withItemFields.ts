import type { TradeView } from '#/trade/rules/tradeView'
import type { BillRow } from '#/sell/bill/draft/BillDraft'
import { lineDefaults } from '#/sell/bill/rules/lineDefaults'

/** A new line with what its item says of itself: a part number, a warranty, an ornament's weights. */
export const withItemFields = (row: BillRow, trade: TradeView, billDay: string): BillRow => ({
  ...row,
  tradeFields: lineDefaults(trade, row.product, billDay, row.tradeFields) ?? null,
})
