import type { GuideTasks } from '#/assistant/rules/guideTask'
import { notBuilt } from '#/shell/areaRoutes'

export const projectsTasks: GuideTasks<'project_new'> = {
  project_new: notBuilt,
}
