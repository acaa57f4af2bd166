import { notBuilt, type AreaRoutes, type FirstValues, type NoInputs } from '../../shell/areaRoutes'

export interface MandiInputs {
  mandi: { tab?: string; start?: FirstValues }
  warehouse: NoInputs
  dairy: NoInputs
}

export const mandiRoutes: AreaRoutes<MandiInputs> = {
  mandi: notBuilt,
  warehouse: notBuilt,
  dairy: notBuilt,
}
