import { deskOf } from '#/desks/kit/Desk'
import { notBuilt, type AreaRoutes, type NoInputs } from '#/shell/areaRoutes'
import type { JobStart } from './form/rules/fields'
import { JobOrdersScreen } from './orders/screens/JobOrdersScreen'

export interface JobsInputs {
  serviceItems: NoInputs
  /** `start` opens the form of a new job with what is known of it. */
  jobOrders: { id?: string; start?: JobStart }
}

export const jobsRoutes: AreaRoutes<JobsInputs> = {
  serviceItems: notBuilt,
  jobOrders: deskOf<JobsInputs['jobOrders']>([], ({ id, start }) => (
    <JobOrdersScreen openId={id} start={start} />
  )),
}
