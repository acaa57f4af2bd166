import { notBuilt, type AreaRoutes, type NoInputs } from '#/shell/areaRoutes'

export interface LoadsInputs {
  tiles: NoInputs
  chemicals: NoInputs
}

export const loadsRoutes: AreaRoutes<LoadsInputs> = {
  tiles: notBuilt,
  chemicals: notBuilt,
}
