import { notBuilt, type AreaRoutes, type NoInputs } from '#/shell/areaRoutes'

export interface LaundryInputs {
  laundry: NoInputs
}

export const laundryRoutes: AreaRoutes<LaundryInputs> = {
  laundry: notBuilt,
}
