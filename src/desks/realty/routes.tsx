import { notBuilt, type AreaRoutes, type NoInputs } from '#/shell/areaRoutes'

export interface RealtyInputs {
  realty: NoInputs
}

export const realtyRoutes: AreaRoutes<RealtyInputs> = {
  realty: notBuilt,
}
