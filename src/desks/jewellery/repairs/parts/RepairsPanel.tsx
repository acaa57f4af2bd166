import { notBuilt } from '#/shell/areaRoutes'

export const RepairsPanel = notBuilt
