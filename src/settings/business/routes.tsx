import { notBuilt, type AreaRoutes, type NoInputs } from '../../shell/areaRoutes'

export interface BusinessInputs {
  units: NoInputs
  business: NoInputs
  taxSettings: NoInputs
  printSettings: NoInputs
  modules: NoInputs
  documents: NoInputs
}

export const businessRoutes: AreaRoutes<BusinessInputs> = {
  units: notBuilt,
  business: notBuilt,
  taxSettings: notBuilt,
  printSettings: notBuilt,
  modules: notBuilt,
  documents: notBuilt,
}
