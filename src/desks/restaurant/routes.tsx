import { notBuilt, type AreaRoutes, type NoInputs } from '#/shell/areaRoutes'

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
  restaurantSetup: notBuilt,
  restaurantReports: notBuilt,
}
