import { notBuilt, type AreaRoutes, type NoInputs } from '../shell/areaRoutes'

export interface GrowthInputs {
  grow: NoInputs
  store: NoInputs
  integrations: NoInputs
}

export const growthRoutes: AreaRoutes<GrowthInputs> = {
  grow: notBuilt,
  store: notBuilt,
  integrations: notBuilt,
}
