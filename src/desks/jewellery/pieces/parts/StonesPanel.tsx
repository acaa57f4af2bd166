import { notBuilt } from '#/shell/areaRoutes'

export const StonesPanel = notBuilt
