import { deskOf } from '#/desks/kit/Desk'
import { notBuilt, type AreaRoutes, type NoInputs } from '#/shell/areaRoutes'
import { addSyncSteps } from '#/store/sync/deskSteps'
import { RestaurantReportsScreen } from './reports/RestaurantReportsScreen'
import { RestaurantSetupScreen } from './setup/RestaurantSetupScreen'
import { applyRestaurant } from './sync/applyRestaurant'
import { pushRestaurant } from './sync/pushRestaurant'

// The shell reads every area's routes when the application starts, so that no order waits for a screen.
addSyncSteps({ pushRestaurant, applyRestaurant })

export interface QueuedDish {
  productId: string
  name: string
  quantity: string
}

export interface RestaurantInputs {
  tables: NoInputs
  kitchen: NoInputs
  runningOrder: { orderId?: string; queued?: readonly QueuedDish[] }
  restaurantSetup: NoInputs
  restaurantReports: NoInputs
}

export const restaurantRoutes: AreaRoutes<RestaurantInputs> = {
  tables: notBuilt,
  kitchen: notBuilt,
  runningOrder: notBuilt,
  restaurantSetup: deskOf([], () => <RestaurantSetupScreen />),
  restaurantReports: deskOf([], () => <RestaurantReportsScreen />),
}
