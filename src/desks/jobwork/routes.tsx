/*
 * Registers the job-work screen and names its optional inputs: the first tab and a challan to
 * open.
 */
import { deskOf } from '#/desks/kit/Desk'
import type { AreaRoutes } from '#/shell/areaRoutes'
import { JobWorkScreen } from './screens/JobWorkScreen'

export interface JobworkInputs {
  jobwork: { initial?: string; challanId?: string }
}

export const jobworkRoutes: AreaRoutes<JobworkInputs> = {
  jobwork: deskOf([], () => <JobWorkScreen />),
}
