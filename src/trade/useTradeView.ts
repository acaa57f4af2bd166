import { useEffect, useMemo, useSyncExternalStore } from 'react'
import { useConnection } from '../store/useConnection'
import { type TradeView, tradeView } from './rules/tradeView'
import {
  freshenTradePrefs,
  heldTradePrefs,
  holdCachedTradePrefs,
  onTradePrefsChange,
} from './tradePrefs'
import { useSections } from './useSections'
import { useTrade } from './useTrade'

/** The shop's trade as its screens see it: which fields, documents and switches are on. */
export function useTradeView(): TradeView {
  const trade = useTrade()
  const sections = useSections() ?? null
  const prefs = useSyncExternalStore(onTradePrefsChange, heldTradePrefs)
  const { online } = useConnection()

  useEffect(() => void holdCachedTradePrefs(), [])
  useEffect(() => {
    if (online) freshenTradePrefs()
  }, [online])

  return useMemo(
    () => tradeView(trade, sections, prefs ?? {}, prefs !== null),
    [trade, sections, prefs],
  )
}
