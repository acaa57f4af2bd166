/*
 * Ties the manpower route, which takes no inputs, to its screen and names the attendance PUT to
 * the desk.
 */
import { deskOf } from '#/desks/kit/Desk'
import type { AreaRoutes, NoInputs } from '#/shell/areaRoutes'
import { ManpowerScreen } from './screens/ManpowerScreen'

export interface ManpowerInputs {
  manpower: NoInputs
}

export const manpowerRoutes: AreaRoutes<ManpowerInputs> = {
  manpower: deskOf(['PUT /manpower/contracts/{id}/month'], () => <ManpowerScreen />),
}
