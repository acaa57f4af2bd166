/*
 * Ties the till's settings route to its screen, whose ways back and onward both go through the
 * shell.
 */
import type { AreaRoutes, NoInputs } from '../../shell/areaRoutes'
import { PosSettingsScreen } from './settings/PosSettingsScreen'

export interface TillInputs {
  posSettings: NoInputs
}

export const tillRoutes: AreaRoutes<TillInputs> = {
  posSettings: ({ shell }) => (
    <PosSettingsScreen onBack={shell.back} onOpen={(name) => shell.open({ name })} />
  ),
}
