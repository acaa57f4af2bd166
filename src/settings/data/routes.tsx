import { notBuilt, type AreaRoutes, type NoInputs } from '../../shell/areaRoutes'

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
  backup: notBuilt,
  importShop: notBuilt,
  dataTools: notBuilt,
  recycleBin: notBuilt,
  myAccount: notBuilt,
  privacy: notBuilt,
  oldBusiness: notBuilt,
  deleteAccount: notBuilt,
  deleteBusiness: notBuilt,
}
