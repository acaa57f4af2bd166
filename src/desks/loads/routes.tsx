/*
 * Sends both inputs of the area, tiles and chemicals, to the same screen and tells it by the kind
 * prop which goods to show.
 */
import { deskOf } from '#/desks/kit/Desk'
import type { AreaRoutes } from '#/shell/areaRoutes'
import { MfgLoadsScreen } from './screens/MfgLoadsScreen'

interface LoadsInput {
  initial?: string
  loadId?: string
}

export interface LoadsInputs {
  tiles: LoadsInput
  chemicals: LoadsInput
}

export const loadsRoutes: AreaRoutes<LoadsInputs> = {
  tiles: deskOf([], () => <MfgLoadsScreen kind="TILES" />),
  chemicals: deskOf([], () => <MfgLoadsScreen kind="CHEMICALS" />),
}
