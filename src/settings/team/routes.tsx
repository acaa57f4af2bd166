import { notBuilt, type AreaRoutes, type NoInputs } from '../../shell/areaRoutes'

export interface TeamInputs {
  team: NoInputs
  caAccess: NoInputs
  caSuggestions: NoInputs
  complianceCentre: NoInputs
  securityCentre: NoInputs
}

export const teamRoutes: AreaRoutes<TeamInputs> = {
  team: notBuilt,
  caAccess: notBuilt,
  caSuggestions: notBuilt,
  complianceCentre: notBuilt,
  securityCentre: notBuilt,
}
