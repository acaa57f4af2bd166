import { notBuilt } from '#/shell/areaRoutes'

export const StockTakePanel = notBuilt
