import { notBuilt, type AreaRoutes, type FirstValues } from '#/shell/areaRoutes'

export interface RoomsInputs {
  rooms: { start?: FirstValues; roomId?: string }
}

export const roomsRoutes: AreaRoutes<RoomsInputs> = {
  rooms: notBuilt,
}
