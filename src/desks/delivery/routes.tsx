import { notBuilt, type AreaRoutes, type NoInputs } from '#/shell/areaRoutes'

export interface DeliveryInputs {
  delivery: NoInputs
}

export const deliveryRoutes: AreaRoutes<DeliveryInputs> = {
  delivery: notBuilt,
}
