import { notBuilt, recordOf, type AreaRoutes, type NoInputs } from '../../shell/areaRoutes'
import { BackupScreen } from './backup/screens/BackupScreen'
import { RecycleBinScreen } from './bin/screens/RecycleBinScreen'
import { ImportShopScreen } from './bring-in/screens/ImportShopScreen'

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

export const dataRoutes: AreaRoutes<DataInputs> = {
  backup: recordOf('account', ({ shell }) => <BackupScreen onBack={shell.back} />),
  importShop: recordOf('account', ({ shell }) => <ImportShopScreen onBack={shell.back} />),
  dataTools: notBuilt,
  recycleBin: recordOf('account', ({ shell }) => <RecycleBinScreen onBack={shell.back} />),
  myAccount: notBuilt,
  privacy: notBuilt,
  oldBusiness: notBuilt,
  deleteAccount: notBuilt,
  deleteBusiness: notBuilt,
}
