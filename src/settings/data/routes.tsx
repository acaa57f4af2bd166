/*
 * Ties the route names of this area to the screens that they show. The routes take no inputs of
 * their own, so a screen gets what it needs from the `shell`: most get `shell.back` alone, while
 * `MyAccountScreen` and `PrivacyScreen` get the whole shell.
 */
import { recordOf, type AreaRoutes, type NoInputs } from '#/shell/areaRoutes'
import { DeleteAccountScreen } from './account/screens/DeleteAccountScreen'
import { MyAccountScreen } from './account/screens/MyAccountScreen'
import { OldBusinessScreen } from './account/screens/OldBusinessScreen'
import { PrivacyScreen } from './account/screens/PrivacyScreen'
import { BackupScreen } from './backup/screens/BackupScreen'
import { RecycleBinScreen } from './bin/screens/RecycleBinScreen'
import { ImportShopScreen } from './bring-in/screens/ImportShopScreen'
import { DataToolsScreen } from './tools/screens/DataToolsScreen'

export interface DataInputs {
  backup: NoInputs
  importShop: NoInputs
  dataTools: NoInputs
  recycleBin: NoInputs
  myAccount: NoInputs
  privacy: NoInputs
  oldBusiness: NoInputs
  deleteAccount: NoInputs
  deleteBusiness: NoInputs
}

/**
 * `openDataTools` lets the import screen send the owner on when the chosen file belongs in the
 * data tools. Both delete routes show `DeleteAccountScreen`, and `mode` is all that differs:
 * without it, `deleteBusiness` would show the same as `deleteAccount`.
 */
export const dataRoutes: AreaRoutes<DataInputs> = {
  backup: recordOf('account', ({ shell }) => <BackupScreen onBack={shell.back} />),
  importShop: recordOf('account', ({ shell }) => (
    <ImportShopScreen onBack={shell.back} openDataTools={() => shell.open({ name: 'dataTools' })} />
  )),
  dataTools: recordOf('account', ({ shell }) => <DataToolsScreen onBack={shell.back} />),
  recycleBin: recordOf('account', ({ shell }) => <RecycleBinScreen onBack={shell.back} />),
  myAccount: recordOf('account', ({ shell }) => <MyAccountScreen shell={shell} />),
  privacy: recordOf('account', ({ shell }) => <PrivacyScreen shell={shell} />),
  oldBusiness: recordOf('account', ({ shell }) => <OldBusinessScreen onBack={shell.back} />),
  deleteAccount: recordOf('account', ({ shell }) => <DeleteAccountScreen onBack={shell.back} />),
  deleteBusiness: recordOf('account', ({ shell }) => (
    <DeleteAccountScreen mode="business" onBack={shell.back} />
  )),
}
