import type { GuideTasks } from '#/assistant/rules/guideTask'
import { notBuilt } from '#/shell/areaRoutes'

export const transportTasks: GuideTasks<'lr_new'> = {
  lr_new: notBuilt,
}
