import { MARGIN_KEYS, USED_GOODS_KEYS } from '#/billing/marginScheme'
import type { TradeFieldDef } from './tradeField'

const OF_GOODS: readonly string[] = [
  ...Object.values(MARGIN_KEYS),
  ...Object.values(USED_GOODS_KEYS),
  'partNo',
]

/** Of what a trade asks on a line: a service was not bought second-hand, and is no part. */
export const fieldsOfService = (fields: readonly TradeFieldDef[]): TradeFieldDef[] =>
  fields.filter(({ key }) => !OF_GOODS.includes(key))
