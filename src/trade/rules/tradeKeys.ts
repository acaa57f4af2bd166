/**
 * Holds the trade codes once, so that the type and the run-time check are both derived from the
 * same list.
 */
export const TRADE_KEYS = [
  'kirana',
  'retail',
  'pharmacy',
  'restaurant',
  'garments',
  'automobile',
  'services',
  'transport',
  'jewellery',
  'contractor',
  'mandi',
  'manufacturing',
  'clinic',
  'realty',
  'other',
] as const

export type TradeKey = (typeof TRADE_KEYS)[number]

/**
 * The cast widens the tuple, whose own includes would not accept a plain string.
 */
export const isTradeKey = (text: string): text is TradeKey =>
  (TRADE_KEYS as readonly string[]).includes(text)
