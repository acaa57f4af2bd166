import type { GuideTasks } from '#/assistant/rules/guideTask'
import { notBuilt } from '#/shell/areaRoutes'

export const rentalsTasks: GuideTasks<'rental_new' | 'rental_return'> = {
  rental_new: notBuilt,
  rental_return: notBuilt,
}
