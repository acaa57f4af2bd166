import { tr } from '#/i18n/tr'
import { appName } from '../rules/deliveryApps'
import type { RestaurantAggregator } from '../types/apps'

/** How an app is called on the screens of an order. */
export const appLabel = (platform: string, apps?: readonly RestaurantAggregator[] | null): string =>
  appName(platform, apps, tr('Other app'))
