import { useSyncExternalStore } from 'react'
import { currentTradeState, holdTrade, onTradeChange } from './currentTrade'
import type { TradeKey } from './rules/tradeKeys'

export const currentTrade = (): TradeKey | null => currentTradeState().trade

/** The shop's trade, such as "mandi" or "restaurant"; null until it is known. */
export const useTrade = (): TradeKey | null => useSyncExternalStore(onTradeChange, currentTrade)

/** For a screen that is drawn apart from any shop. */
export const setCurrentTrade = (trade: string | null): void =>
  holdTrade(trade === null ? {} : { industryType: trade })
