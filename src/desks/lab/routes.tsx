import { notBuilt, type AreaRoutes, type NoInputs } from '#/shell/areaRoutes'

export interface LabInputs {
  lab: NoInputs
}

export const labRoutes: AreaRoutes<LabInputs> = {
  lab: notBuilt,
}
