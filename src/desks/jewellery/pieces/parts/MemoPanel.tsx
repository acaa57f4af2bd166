import { notBuilt } from '#/shell/areaRoutes'

export const MemoPanel = notBuilt
