import { notBuilt, type AreaRoutes, type NoInputs } from '#/shell/areaRoutes'

export interface FactoryInputs {
  factory: NoInputs
}

export const factoryRoutes: AreaRoutes<FactoryInputs> = {
  factory: notBuilt,
}
