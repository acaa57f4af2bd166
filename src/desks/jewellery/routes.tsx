import { notBuilt, type AreaRoutes, type NoInputs } from '#/shell/areaRoutes'
import { MetalRatesScreen } from './screens/MetalRatesScreen'

export interface JewelleryInputs {
  metalRates: NoInputs
  diamonds: NoInputs
}

export const jewelleryRoutes: AreaRoutes<JewelleryInputs> = {
  metalRates: ({ shell }) => <MetalRatesScreen onBack={shell.back} />,
  diamonds: notBuilt,
}
