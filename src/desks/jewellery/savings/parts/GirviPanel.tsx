import { notBuilt } from '#/shell/areaRoutes'

export const GirviPanel = notBuilt
