import { notBuilt, type AreaRoutes, type NoInputs } from '../../shell/areaRoutes'

export interface AccountingInputs {
  accounting: NoInputs
}

export const accountingRoutes: AreaRoutes<AccountingInputs> = {
  accounting: notBuilt,
}
