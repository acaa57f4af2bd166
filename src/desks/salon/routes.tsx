import { notBuilt, type AreaRoutes, type NoInputs } from '#/shell/areaRoutes'

export interface SalonInputs {
  salon: NoInputs
}

export const salonRoutes: AreaRoutes<SalonInputs> = {
  salon: notBuilt,
}
