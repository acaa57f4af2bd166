import { deliveryTasks } from '#/desks/delivery/guideTask'
import { jewelleryTasks } from '#/desks/jewellery/guideTask'
import { jobsTasks } from '#/desks/jobs/guideTask'
import { mandiTasks } from '#/desks/mandi/guideTask'
import { membershipsTasks } from '#/desks/memberships/guideTask'
import { projectsTasks } from '#/desks/projects/guideTask'
import { rentalsTasks } from '#/desks/rentals/guideTask'
import { restaurantTasks } from '#/desks/restaurant/guideTask'
import { roomsTasks } from '#/desks/rooms/guideTask'
import { transportTasks } from '#/desks/transport/guideTask'
import type { GuideTasks } from './rules/guideTask'
import type { TradeTaskKey } from './rules/tradeTask'

/** What the guide may do at the trade desks. Each desk adds to its own `guideTask.ts`, not here. */
export const GUIDE_TASKS: GuideTasks<TradeTaskKey> = {
  ...jobsTasks,
  ...transportTasks,
  ...membershipsTasks,
  ...deliveryTasks,
  ...rentalsTasks,
  ...roomsTasks,
  ...restaurantTasks,
  ...jewelleryTasks,
  ...projectsTasks,
  ...mandiTasks,
}
