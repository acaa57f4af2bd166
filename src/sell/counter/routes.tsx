import type { AreaRoutes, NoInputs } from '../../shell/areaRoutes'
import { CounterRoute } from './home/CounterRoute'
import { PosSettingsScreen } from './settings/PosSettingsScreen'

export interface CounterInputs {
  counter: NoInputs
  posSettings: NoInputs
}

export const counterRoutes: AreaRoutes<CounterInputs> = {
  counter: ({ shell }) => <CounterRoute shell={shell} />,
  posSettings: ({ shell }) => (
    <PosSettingsScreen onBack={shell.back} onOpen={(name) => shell.open({ name })} />
  ),
}
