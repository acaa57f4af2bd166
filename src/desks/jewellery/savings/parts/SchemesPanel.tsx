import { notBuilt } from '#/shell/areaRoutes'

export const SchemesPanel = notBuilt
