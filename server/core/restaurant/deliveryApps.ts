import { appName, type AppPlatform } from '#/desks/restaurant/rules/deliveryApps'
import type { Records } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'

/** A food app that the shop works with. There is one of each at most, and its id is its platform. */
export interface DeliveryApp {
  platform: AppPlatform
  displayName: string | null
  gstin: string | null
  isActive: boolean
  /** The party that is billed for its orders. */
  contactId: string
}

export const deliveryApps = (shop: Shop): Records<DeliveryApp> =>
  shop.records<DeliveryApp>('restaurantApp', 'Delivery app')

/** Who is billed for an app's order: it pays the GST, and the bill has to name it. */
export function appToBill(shop: Shop, platform: AppPlatform) {
  const app = deliveryApps(shop).find(platform)
  if (app?.gstin) return { contactId: app.contactId, gstin: app.gstin }
  const name = appName(platform, app && [app], 'The app')
  return refuse(
    422,
    'APP_GSTIN',
    `${name} has no GSTIN here yet. Type it under Set up tables, Delivery apps.`,
  )
}
