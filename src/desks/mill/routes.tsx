import { notBuilt, type AreaRoutes, type NoInputs } from '#/shell/areaRoutes'

export interface MillInputs {
  mill: NoInputs
}

export const millRoutes: AreaRoutes<MillInputs> = {
  mill: notBuilt,
}
