import { notBuilt, type AreaRoutes, type NoInputs } from '#/shell/areaRoutes'

export interface MaintenanceInputs {
  amc: NoInputs
}

export const maintenanceRoutes: AreaRoutes<MaintenanceInputs> = {
  amc: notBuilt,
}
