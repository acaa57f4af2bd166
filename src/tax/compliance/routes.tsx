import { notBuilt, type AreaRoutes, type NoInputs } from '../../shell/areaRoutes'

export interface ComplianceInputs {
  gstCompliance: NoInputs
  gstRateChanges: NoInputs
}

export const complianceRoutes: AreaRoutes<ComplianceInputs> = {
  gstCompliance: notBuilt,
  gstRateChanges: notBuilt,
}
