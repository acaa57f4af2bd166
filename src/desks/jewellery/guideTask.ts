import type { GuideTasks } from '#/assistant/rules/guideTask'
import { notBuilt } from '#/shell/areaRoutes'

export const jewelleryTasks: GuideTasks<'metal_rate'> = {
  metal_rate: notBuilt,
}
