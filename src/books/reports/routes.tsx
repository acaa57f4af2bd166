import { notBuilt, type AreaRoutes, type NoInputs } from '../../shell/areaRoutes'

export interface ReportsInputs {
  home: NoInputs
  reports: NoInputs
  insights: { report?: string }
}

export const reportsRoutes: AreaRoutes<ReportsInputs> = {
  home: notBuilt,
  reports: notBuilt,
  insights: notBuilt,
}
