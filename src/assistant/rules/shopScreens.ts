import type { Route } from '#/shell/areas'
import { keepsStock } from '#/trade/rules/keepsStock'
import type { GuideScreen } from '#/trade/rules/guide/guideScreen'

/** What decides which screens a shop has. */
export interface ShopOfScreens {
  readonly trade: string | null
  readonly templateKey: string
  readonly hiddenModules: readonly string[]
  /** Those of its template; left out where it has no list. */
  readonly rows?: readonly string[]
  /** Those of all templates together. */
  readonly manageRows: ReadonlySet<string>
}

const RESTAURANT = ['tables', 'kitchen', 'restaurantSetup', 'restaurantReports', 'runningOrder']
const OF_TEMPLATE = ['pharmacy', 'garments']
const ITEMS = ['items', 'inventory', 'newItem']
const AUTO_PARTS = [
  'autoFitment',
  'autoPartNumbers',
  'autoCommission',
  'autoClaims',
  'autoExchange',
  'garage',
]

function isOffered({ id, route }: GuideScreen, shop: ShopOfScreens): boolean {
  const key = route?.name ?? id
  const { trade, templateKey, rows } = shop
  if (RESTAURANT.includes(key)) return trade === 'restaurant'
  if (OF_TEMPLATE.includes(key)) return templateKey === key
  if (!keepsStock(trade) && key === 'stockPro') return false
  if (trade === 'transport' && ITEMS.includes(id)) return false
  if (AUTO_PARTS.includes(id)) {
    return templateKey === 'automobile' && (!rows || rows.includes(id))
  }
  if (rows && shop.manageRows.has(key) && !rows.includes(key)) return false
  return !shop.hiddenModules.includes(key)
}

export const screensForShop = (
  screens: readonly GuideScreen[],
  shop: ShopOfScreens,
): GuideScreen[] => screens.filter((screen) => isOffered(screen, shop))

/** The guide's row of what a route shows: a list that opens its form is another screen to it. */
export function screenIdOf(route: Route): string {
  if ((route.name === 'customers' || route.name === 'suppliers') && route.startAdding) {
    return 'newParty'
  }
  if (route.name === 'estimates' && route.start) return 'newEstimate'
  if (route.name === 'expenses' && route.start) return 'newExpense'
  if (route.name === 'items' && route.newItem) return 'newItem'
  return route.name
}
