import { notBuilt, type AreaRoutes, type NoInputs } from '../../shell/areaRoutes'

export interface JewelleryInputs {
  metalRates: NoInputs
  diamonds: NoInputs
}

export const jewelleryRoutes: AreaRoutes<JewelleryInputs> = {
  metalRates: notBuilt,
  diamonds: notBuilt,
}
