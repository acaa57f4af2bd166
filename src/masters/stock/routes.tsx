import { notBuilt, type AreaRoutes, type NoInputs } from '../../shell/areaRoutes'

export interface StockInputs {
  inventory: NoInputs
  stockPro: { tab?: string }
  godowns: NoInputs
}

export const stockRoutes: AreaRoutes<StockInputs> = {
  inventory: notBuilt,
  stockPro: notBuilt,
  godowns: notBuilt,
}
