import type { AreaRoutes, NoInputs } from '#/shell/areaRoutes'
import { CounterRoute } from './home/CounterRoute'
import { TillCover } from '../till/staff/TillCover'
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

/** What the counter lays over whatever screen is open. */
export const counterOverlays = { TillCover }
