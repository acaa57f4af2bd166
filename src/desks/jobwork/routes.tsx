import { notBuilt, type AreaRoutes, type NoInputs } from '#/shell/areaRoutes'

export interface JobworkInputs {
  jobwork: NoInputs
}

export const jobworkRoutes: AreaRoutes<JobworkInputs> = {
  jobwork: notBuilt,
}
