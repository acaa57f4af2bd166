import { notBuilt, type AreaRoutes, type NoInputs } from '../../shell/areaRoutes'

export interface CounterSetupInputs {
  posSettings: NoInputs
}

export const counterSetupRoutes: AreaRoutes<CounterSetupInputs> = {
  posSettings: notBuilt,
}
