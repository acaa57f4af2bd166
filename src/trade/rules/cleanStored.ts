import { isValueObject } from './cleanTradeFields'
import type { TradePrefs } from './tradeProfile'

/** The switches in whatever was stored: nothing but yes and no. */
export const cleanStored = (value: unknown): TradePrefs =>
  isValueObject(value)
    ? Object.fromEntries(
        Object.entries(value).flatMap(([key, on]) => (typeof on === 'boolean' ? [[key, on]] : [])),
      )
    : {}
