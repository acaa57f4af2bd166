import { useSyncExternalStore } from 'react'
import { currentTradeState, onTradeChange } from './currentTrade'

export const currentSections = (): readonly string[] | undefined => currentTradeState().sections

/** The sections of its trade that the shop chose; undefined until they are known. */
export const useSections = (): readonly string[] | undefined =>
  useSyncExternalStore(onTradeChange, currentSections)
