import { notBuilt, type AreaRoutes, type NoInputs } from '../../shell/areaRoutes'

export interface LoansInputs {
  loans: NoInputs
}

export const loansRoutes: AreaRoutes<LoansInputs> = {
  loans: notBuilt,
}
