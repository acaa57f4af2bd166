/*
 * Connects the two compliance screens to the shell: each route takes its inputs, hands them to its
 * screen, and gives the shell's back as the way out.
 */
import type { AreaRoutes } from '#/shell/areaRoutes'
import { type ComplianceTab, GstComplianceScreen } from './desk/GstComplianceScreen'
import { GstRateChangesScreen } from './rates/GstRateChangesScreen'

/**
 * The names here are the route names used below. Both inputs may be left out; without an id the
 * notices keep their order.
 */
export interface ComplianceInputs {
  gstCompliance: { tab?: ComplianceTab }
  gstRateChanges: { id?: string }
}

export const complianceRoutes: AreaRoutes<ComplianceInputs> = {
  gstCompliance: ({ inputs, shell }) => (
    <GstComplianceScreen initialTab={inputs.tab} onBack={shell.back} />
  ),
  gstRateChanges: ({ inputs, shell }) => (
    <GstRateChangesScreen id={inputs.id} onBack={shell.back} />
  ),
}
