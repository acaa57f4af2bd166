/*
 * Ties the salon screen to the single route `salon`, which takes no inputs.
 */
import { deskOf } from '#/desks/kit/Desk'
import type { AreaRoutes, NoInputs } from '#/shell/areaRoutes'
import { SalonScreen } from './screens/SalonScreen'

export interface SalonInputs {
  salon: NoInputs
}

export const salonRoutes: AreaRoutes<SalonInputs> = {
  salon: deskOf([], () => <SalonScreen />),
}
