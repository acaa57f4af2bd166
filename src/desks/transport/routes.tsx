import { notBuilt, type AreaRoutes, type FirstValues, type NoInputs } from '../../shell/areaRoutes'

export interface TransportInputs {
  lorryReceipts: { id?: string; start?: FirstValues }
  courier: NoInputs
}

export const transportRoutes: AreaRoutes<TransportInputs> = {
  lorryReceipts: notBuilt,
  courier: notBuilt,
}
