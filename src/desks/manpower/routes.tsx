import { notBuilt, type AreaRoutes, type NoInputs } from '#/shell/areaRoutes'

export interface ManpowerInputs {
  manpower: NoInputs
}

export const manpowerRoutes: AreaRoutes<ManpowerInputs> = {
  manpower: notBuilt,
}
