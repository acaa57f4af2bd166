/*
 * Registers the recharge screen as a route without inputs, naming the three writes that the desk
 * makes.
 */
import { deskOf } from '#/desks/kit/Desk'
import type { AreaRoutes, NoInputs } from '#/shell/areaRoutes'
import { RechargeScreen } from './screens/RechargeScreen'

export interface RechargeInputs {
  recharge: NoInputs
}

export const rechargeRoutes: AreaRoutes<RechargeInputs> = {
  recharge: deskOf(['POST /recharge/jobs', 'POST /recharge/wallet', 'PUT /recharge/close'], () => (
    <RechargeScreen />
  )),
}
