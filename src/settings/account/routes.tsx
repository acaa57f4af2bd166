import { notBuilt, type AreaRoutes, type NoInputs } from '../../shell/areaRoutes'

export interface AccountInputs {
  account: NoInputs
  search: NoInputs
  help: NoInputs
  notifications: NoInputs
  devices: NoInputs
}

export const accountRoutes: AreaRoutes<AccountInputs> = {
  account: notBuilt,
  search: notBuilt,
  help: notBuilt,
  notifications: notBuilt,
  devices: notBuilt,
}
