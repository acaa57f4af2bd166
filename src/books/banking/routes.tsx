import { notBuilt, type AreaRoutes, type NoInputs } from '../../shell/areaRoutes'

export interface BankingInputs {
  banking: NoInputs
}

export const bankingRoutes: AreaRoutes<BankingInputs> = {
  banking: notBuilt,
}
