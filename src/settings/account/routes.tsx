import { notBuilt, type AreaRoutes, type NoInputs } from '../../shell/areaRoutes'
import { DevicesScreen } from './devices/DevicesScreen'
import { AccountTab } from './screens/AccountTab'

export interface AccountInputs {
  account: NoInputs
  search: NoInputs
  help: NoInputs
  notifications: NoInputs
  devices: NoInputs
}

export const accountRoutes: AreaRoutes<AccountInputs> = {
  account: ({ shell }) => <AccountTab shell={shell} />,
  search: notBuilt,
  help: notBuilt,
  notifications: notBuilt,
  devices: ({ shell }) => <DevicesScreen onBack={shell.back} />,
}
