import type { GuideTasks } from '#/assistant/rules/guideTask'
import { notBuilt } from '#/shell/areaRoutes'

export const jobsTasks: GuideTasks<'job_new' | 'job_status'> = {
  job_new: notBuilt,
  job_status: notBuilt,
}
