import { notBuilt } from '#/shell/areaRoutes'

export const HallmarkPanel = notBuilt
