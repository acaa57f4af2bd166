import { useSyncExternalStore } from 'react'
import { currentTradeState, onTradeChange } from './currentTrade'
import type { ScreenTemplate } from './rules/screenTemplate'

export const currentTemplate = (): ScreenTemplate => currentTradeState().template

/** What the shop's screens offer, and the words they use. */
export const useTemplate = (): ScreenTemplate =>
  useSyncExternalStore(onTradeChange, currentTemplate)
