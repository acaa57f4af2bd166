import { notBuilt } from '#/shell/areaRoutes'

export const KarigarPanel = notBuilt
