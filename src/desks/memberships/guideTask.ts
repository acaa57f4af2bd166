import type { GuideTasks } from '#/assistant/rules/guideTask'
import { notBuilt } from '#/shell/areaRoutes'

export const membershipsTasks: GuideTasks<'enrol_new' | 'enrol_renew'> = {
  enrol_new: notBuilt,
  enrol_renew: notBuilt,
}
