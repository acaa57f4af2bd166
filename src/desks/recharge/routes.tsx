import { notBuilt, type AreaRoutes, type NoInputs } from '#/shell/areaRoutes'

export interface RechargeInputs {
  recharge: NoInputs
}

export const rechargeRoutes: AreaRoutes<RechargeInputs> = {
  recharge: notBuilt,
}
