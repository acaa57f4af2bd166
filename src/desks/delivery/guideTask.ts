import type { GuideTasks } from '#/assistant/rules/guideTask'
import { notBuilt } from '#/shell/areaRoutes'

export const deliveryTasks: GuideTasks<'delivery_customer_new'> = {
  delivery_customer_new: notBuilt,
}
