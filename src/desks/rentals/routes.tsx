import { notBuilt, type AreaRoutes, type FirstValues } from '#/shell/areaRoutes'

export interface RentalsInputs {
  rentals: { start?: FirstValues; returnId?: string }
}

export const rentalsRoutes: AreaRoutes<RentalsInputs> = {
  rentals: notBuilt,
}
