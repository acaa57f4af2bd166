/*
 * Opens AmcScreen for amc and names the done or skip write, spelt exactly as its key in
 * rules/kept.ts.
 */
import { deskOf } from '#/desks/kit/Desk'
import type { AreaRoutes, NoInputs } from '#/shell/areaRoutes'
import { AmcScreen } from './screens/AmcScreen'

export interface MaintenanceInputs {
  amc: NoInputs
}

export const maintenanceRoutes: AreaRoutes<MaintenanceInputs> = {
  amc: deskOf(['POST /amc/visits/{id}/(done|skip)'], () => <AmcScreen />),
}
