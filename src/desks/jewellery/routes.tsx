import { deskOf } from '#/desks/kit/Desk'
import { notBuilt, type AreaRoutes, type NoInputs } from '#/shell/areaRoutes'
import { MetalRatesScreen } from './screens/MetalRatesScreen'

export interface JewelleryInputs {
  metalRates: NoInputs
  diamonds: NoInputs
}

export const jewelleryRoutes: AreaRoutes<JewelleryInputs> = {
  metalRates: deskOf([], () => <MetalRatesScreen />),
  diamonds: notBuilt,
}
