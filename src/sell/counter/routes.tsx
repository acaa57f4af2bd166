import type { AreaRoutes, NoInputs } from '../../shell/areaRoutes'
import { CounterRoute } from './home/CounterRoute'

export interface CounterInputs {
  counter: NoInputs
}

export const counterRoutes: AreaRoutes<CounterInputs> = {
  counter: ({ shell }) => <CounterRoute shell={shell} />,
}
