/*
 * Maps the five team routes to their screens, all under 'account' and without inputs.
 */
import { recordOf, type AreaRoutes, type NoInputs } from '#/shell/areaRoutes'
import { CaAccessScreen } from './accountant/screens/CaAccessScreen'
import { CaSuggestionsScreen } from './accountant/screens/CaSuggestionsScreen'
import { ComplianceCentreScreen } from './centres/screens/ComplianceCentreScreen'
import { SecurityCentreScreen } from './centres/screens/SecurityCentreScreen'
import { TeamScreen } from './people/screens/TeamScreen'

/**
 * Each route takes no inputs, so a screen gets nothing from here but its way back.
 */
export interface TeamInputs {
  team: NoInputs
  caAccess: NoInputs
  caSuggestions: NoInputs
  complianceCentre: NoInputs
  securityCentre: NoInputs
}

/**
 * shell.back is handed over without being called, so it must work when it is no longer called on
 * shell.
 */
export const teamRoutes: AreaRoutes<TeamInputs> = {
  team: recordOf('account', ({ shell }) => <TeamScreen onBack={shell.back} />),
  caAccess: recordOf('account', ({ shell }) => <CaAccessScreen onBack={shell.back} />),
  caSuggestions: recordOf('account', ({ shell }) => <CaSuggestionsScreen onBack={shell.back} />),
  complianceCentre: recordOf('account', ({ shell }) => (
    <ComplianceCentreScreen onBack={shell.back} />
  )),
  securityCentre: recordOf('account', ({ shell }) => <SecurityCentreScreen onBack={shell.back} />),
}
