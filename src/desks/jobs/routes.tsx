import { deskOf } from '#/desks/kit/Desk'
import type { AreaRoutes } from '#/shell/areaRoutes'
import type { JobStart } from './form/rules/fields'
import { JobOrdersScreen } from './orders/screens/JobOrdersScreen'
import { ServiceItemsScreen } from './services/screens/ServiceItemsScreen'

export interface JobsInputs {
  /** `suggest` opens the form of a new service of that name. */
  serviceItems: { suggest?: string }
  /** `start` opens the form of a new job with what is known of it. */
  jobOrders: { id?: string; start?: JobStart }
}

export const jobsRoutes: AreaRoutes<JobsInputs> = {
  serviceItems: deskOf<JobsInputs['serviceItems']>([], ({ suggest }) => (
    <ServiceItemsScreen suggest={suggest} />
  )),
  jobOrders: deskOf<JobsInputs['jobOrders']>([], ({ id, start }) => (
    <JobOrdersScreen openId={id} start={start} />
  )),
}
