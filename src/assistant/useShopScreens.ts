import { useMemo } from 'react'
import type { Route } from '#/shell/areas'
import type { GuideScreen } from '#/trade/rules/guide/guideScreen'
import { listedRows } from '#/trade/rules/templateFor'
import { useTemplate } from '#/trade/useTemplate'
import { useTrade } from '#/trade/useTrade'
import { GUIDE_SCREENS } from './areas'
import { screensForShop } from './rules/shopScreens'

/** The screens that this shop has, and its member may open: a grocer has no board of gold rates. */
export function useShopScreens(mayShow: (route: Route) => boolean): readonly GuideScreen[] {
  const trade = useTrade()
  const { key, rows, hiddenModules } = useTemplate()
  return useMemo(() => {
    const standing = GUIDE_SCREENS.filter(({ route }) => route === null || mayShow(route))
    const shop = { trade, templateKey: key, hiddenModules, rows, manageRows: listedRows }
    return screensForShop(standing, shop)
  }, [trade, key, rows, hiddenModules, mayShow])
}
