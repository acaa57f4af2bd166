import { notBuilt, type AreaRoutes } from '../../shell/areaRoutes'

export interface VehiclesInputs {
  autoParts: { tab?: string }
  garage: { tab?: string }
}

export const vehiclesRoutes: AreaRoutes<VehiclesInputs> = {
  autoParts: notBuilt,
  garage: notBuilt,
}
