import { notBuilt, type AreaRoutes, type NoInputs } from '#/shell/areaRoutes'

export interface EmptiesInputs {
  empties: NoInputs
}

export const emptiesRoutes: AreaRoutes<EmptiesInputs> = {
  empties: notBuilt,
}
