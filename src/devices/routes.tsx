import { notBuilt, type AreaRoutes, type NoInputs } from '../shell/areaRoutes'

export interface DevicesInputs {
  labels: NoInputs
}

export const devicesRoutes: AreaRoutes<DevicesInputs> = {
  labels: notBuilt,
}
