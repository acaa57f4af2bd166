import { notBuilt, type AreaRoutes, type NoInputs } from '../../shell/areaRoutes'
import { type ComplianceTab, GstComplianceScreen } from './desk/GstComplianceScreen'

export interface ComplianceInputs {
  gstCompliance: { tab?: ComplianceTab }
  gstRateChanges: NoInputs
}

export const complianceRoutes: AreaRoutes<ComplianceInputs> = {
  gstCompliance: ({ inputs, shell }) => (
    <GstComplianceScreen initialTab={inputs.tab} onBack={shell.back} />
  ),
  gstRateChanges: notBuilt,
}
