import { notBuilt, type AreaRoutes, type NoInputs } from '#/shell/areaRoutes'

export interface JobsInputs {
  serviceItems: NoInputs
  jobOrders: { id?: string }
}

export const jobsRoutes: AreaRoutes<JobsInputs> = {
  serviceItems: notBuilt,
  jobOrders: notBuilt,
}
