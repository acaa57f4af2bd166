import type { TradeFieldDef } from '#/trade/rules/tradeField'

/** A definition without its key: the table's own key is that. */
export type FieldBody = Omit<TradeFieldDef, 'key'>
