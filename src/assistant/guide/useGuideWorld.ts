import { useMemo, useSyncExternalStore } from 'react'
import { GUIDE_SCREENS } from '#/assistant/areas'
import { screensForShop } from '#/assistant/rules/shopScreens'
import { useConnection } from '#/store/useConnection'
import { listedRows } from '#/trade/rules/templateFor'
import { useSections } from '#/trade/useSections'
import { useTemplate } from '#/trade/useTemplate'
import { useTrade } from '#/trade/useTrade'
import { guideShell, onGuideShell } from './guideShell'
import type { GuideWorld } from './GuideTalk'

const NONE: readonly string[] = []

export function useGuideWorld(): GuideWorld {
  const { online } = useConnection()
  const trade = useTrade()
  const sections = useSections() ?? NONE
  const { key, rows, hiddenModules } = useTemplate()
  const { mayShow } = useSyncExternalStore(onGuideShell, guideShell, guideShell)
  const screens = useMemo(() => {
    const standing = GUIDE_SCREENS.filter(({ route }) => route === null || mayShow(route))
    const shop = { trade, templateKey: key, hiddenModules, rows, manageRows: listedRows }
    return screensForShop(standing, shop)
  }, [trade, key, rows, hiddenModules, mayShow])
  return useMemo(() => ({ online, screens, trade, sections }), [online, screens, trade, sections])
}
