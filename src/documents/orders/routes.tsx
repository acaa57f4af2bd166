import { notBuilt, type AreaRoutes, type NoInputs } from '../../shell/areaRoutes'

export interface OrdersInputs {
  salesOrders: { openId?: string; edit?: true }
  recurring: NoInputs
}

export const ordersRoutes: AreaRoutes<OrdersInputs> = {
  salesOrders: notBuilt,
  recurring: notBuilt,
}
