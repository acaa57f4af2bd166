/*
 * Puts LabScreen on the `lab` route, as a desk given the writes for orders and settings.
 */
import { deskOf } from '#/desks/kit/Desk'
import type { AreaRoutes, NoInputs } from '#/shell/areaRoutes'
import { LabScreen } from './screens/LabScreen'

export interface LabInputs {
  lab: NoInputs
}

export const labRoutes: AreaRoutes<LabInputs> = {
  lab: deskOf(['POST /lab/orders', 'PUT /lab/settings'], () => <LabScreen />),
}
