import type { TradeValue } from '#/trade/rules/tradeField'

/** What counts as filled in: "no" and 0 do, an empty text and an empty list do not. */
export const isGiven = (value: unknown): value is TradeValue =>
  value !== undefined &&
  value !== null &&
  value !== '' &&
  !(Array.isArray(value) && value.length === 0)

/** A text with something in it, trimmed. */
export const textIn = (value: unknown): string | null =>
  (typeof value === 'string' && value.trim()) || null
