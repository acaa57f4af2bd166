/*
 * Ties the names of the business pages to the functions that render their screens, with 'account'
 * given to recordOf for each. The screens know nothing of the shell beyond the callbacks they get
 * here, such as the way back.
 */
import { recordOf, type AreaRoutes, type NoInputs } from '#/shell/areaRoutes'
import { BusinessProfileScreen } from './screens/BusinessProfileScreen'
import { DocumentsScreen } from './screens/DocumentsScreen'
import { ModulesScreen } from './screens/ModulesScreen'
import { PrintSettingsScreen } from './screens/PrintSettingsScreen'
import { TaxSettingsScreen } from './screens/TaxSettingsScreen'
import { UnitsScreen } from './screens/UnitsScreen'

export interface BusinessInputs {
  units: NoInputs
  business: NoInputs
  taxSettings: NoInputs
  printSettings: NoInputs
  modules: NoInputs
  documents: NoInputs
}

/**
 * The documents page also gets a way to the privacy page, but only where shell.mayShow allows that
 * page. Otherwise onPrivacy is undefined, so the screen has nothing to call.
 */
export const businessRoutes: AreaRoutes<BusinessInputs> = {
  units: recordOf('account', ({ shell }) => <UnitsScreen onBack={shell.back} />),
  business: recordOf('account', ({ shell }) => <BusinessProfileScreen onBack={shell.back} />),
  taxSettings: recordOf('account', ({ shell }) => <TaxSettingsScreen onBack={shell.back} />),
  printSettings: recordOf('account', ({ shell }) => <PrintSettingsScreen onBack={shell.back} />),
  modules: recordOf('account', ({ shell }) => <ModulesScreen onBack={shell.back} />),
  documents: recordOf('account', ({ shell }) => (
    <DocumentsScreen
      onBack={shell.back}
      onPrivacy={
        shell.mayShow({ name: 'privacy' }) ? () => shell.open({ name: 'privacy' }) : undefined
      }
    />
  )),
}
