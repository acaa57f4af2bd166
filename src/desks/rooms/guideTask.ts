import type { GuideTasks } from '#/assistant/rules/guideTask'
import { notBuilt } from '#/shell/areaRoutes'

export const roomsTasks: GuideTasks<'room_checkin' | 'room_checkout'> = {
  room_checkin: notBuilt,
  room_checkout: notBuilt,
}
