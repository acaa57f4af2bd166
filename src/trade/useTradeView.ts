import { profileFor, type TradeProfile } from './rules/profileFor'
import { useTrade } from './useTrade'

/** What the shop's trade brings to its screens. */
export interface TradeView {
  /** False until the shop's choices have been read. */
  ready: boolean
  trade: string | null
  profile: TradeProfile
}

export function useTradeView(): TradeView {
  const trade = useTrade()
  return { ready: trade !== null, trade, profile: profileFor(trade) }
}
