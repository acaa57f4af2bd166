/*
 * Gathers the connection state, the shop's trade, its sections and the screens it may show into
 * one memoised object, which keeps its identity between renders until one of the four changes.
 */
import { useMemo, useSyncExternalStore } from 'react'
import { useShopScreens } from '#/assistant/useShopScreens'
import { useConnection } from '#/store/useConnection'
import { useSections } from '#/trade/useSections'
import { useTrade } from '#/trade/useTrade'
import { guideShell, onGuideShell } from './guideShell'
import type { GuideWorld } from './GuideTalk'

/**
 * One shared array, since a fresh `[]` on each render would defeat the memo.
 */
const NONE: readonly string[] = []

export function useGuideWorld(): GuideWorld {
  const { online } = useConnection()
  const trade = useTrade()
  const sections = useSections() ?? NONE
  const { mayShow } = useSyncExternalStore(onGuideShell, guideShell, guideShell)
  const screens = useShopScreens(mayShow)
  return useMemo(() => ({ online, screens, trade, sections }), [online, screens, trade, sections])
}
