import type { GuideTasks } from '#/assistant/rules/guideTask'
import { notBuilt } from '#/shell/areaRoutes'

export const mandiTasks: GuideTasks<'mandi_arrival'> = {
  mandi_arrival: notBuilt,
}
