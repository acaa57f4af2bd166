import { notBuilt, recordOf, type AreaRoutes, type NoInputs } from '../../shell/areaRoutes'
import { CaAccessScreen } from './accountant/screens/CaAccessScreen'
import { CaSuggestionsScreen } from './accountant/screens/CaSuggestionsScreen'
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
  caAccess: recordOf('account', ({ shell }) => <CaAccessScreen onBack={shell.back} />),
  caSuggestions: recordOf('account', ({ shell }) => <CaSuggestionsScreen onBack={shell.back} />),
  complianceCentre: notBuilt,
  securityCentre: notBuilt,
}
