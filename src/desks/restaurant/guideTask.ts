import type { GuideTasks } from '#/assistant/rules/guideTask'
import { notBuilt } from '#/shell/areaRoutes'

export const restaurantTasks: GuideTasks<'table_order'> = {
  table_order: notBuilt,
}
