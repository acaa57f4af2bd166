import { notBuilt, recordOf, type AreaRoutes, type NoInputs } from '../../shell/areaRoutes'
import { TeamScreen } from './people/screens/TeamScreen'

export interface TeamInputs {
  team: NoInputs
  caAccess: NoInputs
  caSuggestions: NoInputs
  complianceCentre: NoInputs
  securityCentre: NoInputs
}

export const teamRoutes: AreaRoutes<TeamInputs> = {
  team: recordOf('account', ({ shell }) => <TeamScreen onBack={shell.back} />),
  caAccess: notBuilt,
  caSuggestions: notBuilt,
  complianceCentre: notBuilt,
  securityCentre: notBuilt,
}
