import { notBuilt, type AreaRoutes, type NoInputs } from '#/shell/areaRoutes'

export interface TravelInputs {
  travel: NoInputs
}

export const travelRoutes: AreaRoutes<TravelInputs> = {
  travel: notBuilt,
}
