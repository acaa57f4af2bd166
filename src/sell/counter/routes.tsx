import { notBuilt, type AreaRoutes, type NoInputs } from '../../shell/areaRoutes'

export interface CounterInputs {
  counter: NoInputs
}

export const counterRoutes: AreaRoutes<CounterInputs> = {
  counter: notBuilt,
}
