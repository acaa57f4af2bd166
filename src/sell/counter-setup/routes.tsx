/*
 * Ties posSettings to its screen: back goes to the shell, which also opens whatever name the
 * screen asks for.
 */
import type { AreaRoutes, NoInputs } from '../../shell/areaRoutes'
import { PosSettingsScreen } from './settings/PosSettingsScreen'

export interface CounterSetupInputs {
  posSettings: NoInputs
}

export const counterSetupRoutes: AreaRoutes<CounterSetupInputs> = {
  posSettings: ({ shell }) => (
    <PosSettingsScreen onBack={shell.back} onOpen={(name) => shell.open({ name })} />
  ),
}
