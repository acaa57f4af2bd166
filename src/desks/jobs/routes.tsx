import { deskOf } from '#/desks/kit/Desk'
import type { Again } from '#/net/keep/again'
import { notBuilt, type AreaRoutes, type NoInputs } from '#/shell/areaRoutes'
import { JobOrdersScreen } from './orders/screens/JobOrdersScreen'

export interface JobsInputs {
  serviceItems: NoInputs
  jobOrders: { id?: string; again?: Again }
}

export const jobsRoutes: AreaRoutes<JobsInputs> = {
  serviceItems: notBuilt,
  jobOrders: deskOf<JobsInputs['jobOrders']>([], ({ id }) => <JobOrdersScreen openId={id} />),
}
