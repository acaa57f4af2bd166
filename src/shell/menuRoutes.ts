import { AUTO_ROW_TAB } from '../desks/vehicles/rules/autoRowTab'
import type { Route, RouteInputs, RouteName } from './areas'

/** The screens that open by their name alone. */
export type PlainName = {
  [Name in RouteName]: object extends RouteInputs[Name] ? Name : never
}[RouteName]

// TypeScript does not follow so large a union through one object; every plain name is a route.
const plain = (name: PlainName) => ({ name }) as Route

type ScrapRow = 'scrapBuy' | 'scrapSelf' | 'scrapSell'
type AutoRow = keyof typeof AUTO_ROW_TAB

/** Rows of the account menu that open a screen; signing out and joining a team open none. */
export type MenuKey = PlainName | 'payments' | ScrapRow | AutoRow

const isAutoRow = (key: string): key is AutoRow => Object.hasOwn(AUTO_ROW_TAB, key)

export function menuRoute(key: MenuKey): Route {
  if (isAutoRow(key)) return { name: 'autoParts', tab: AUTO_ROW_TAB[key] }
  switch (key) {
    case 'payments':
      return { name: 'recordPayment' }
    case 'scrapBuy':
      return { name: 'newPurchaseBill', scrap: true }
    case 'scrapSelf':
      return { name: 'gstCompliance', tab: 'rcm' }
    case 'scrapSell':
      return { name: 'newInvoice' }
    default:
      return plain(key)
  }
}

/** What the dashboard's cards open: a screen, or one tab of a desk. */
export type DashboardKey =
  | PlainName
  | 'stockPro:expiry'
  | 'stockPro:reorder'
  | `pharmacy:${string}`
  | 'mandi:bills'
  | 'mandi:pattis'

const isPharmacyTab = (key: string): key is `pharmacy:${string}` => key.startsWith('pharmacy:')

export function dashboardRoute(key: DashboardKey): Route {
  if (isPharmacyTab(key)) return { name: 'pharmacy', tab: key.slice('pharmacy:'.length) }
  switch (key) {
    case 'stockPro:expiry':
      return { name: 'stockPro', tab: 'expiry' }
    case 'stockPro:reorder':
      return { name: 'stockPro', tab: 'reorder' }
    case 'mandi:bills':
      return { name: 'mandi', tab: 'bills' }
    case 'mandi:pattis':
      return { name: 'mandi', tab: 'pattis' }
    default:
      return plain(key)
  }
}
