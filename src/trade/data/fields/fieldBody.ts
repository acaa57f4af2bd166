import type { TradeFieldDef } from '../../rules/tradeField'

/** A definition without its key: the table's own key is that. */
export type FieldBody = Omit<TradeFieldDef, 'key'>
