import { useMemo } from 'react'
import { type TradeView, tradeView } from './rules/tradeView'
import { useTradePrefs } from './tradePrefs'
import { useSections } from './useSections'
import { useTrade } from './useTrade'

/** The shop's trade as its screens see it: which fields, documents and switches are on. */
export function useTradeView(): TradeView {
  const trade = useTrade()
  const sections = useSections() ?? null
  const prefs = useTradePrefs()
  return useMemo(
    () => tradeView(trade, sections, prefs ?? {}, prefs !== null),
    [trade, sections, prefs],
  )
}
