import { notBuilt, type AreaRoutes, type NoInputs } from '#/shell/areaRoutes'

export interface CareInputs {
  dental: NoInputs
  physio: NoInputs
  vet: NoInputs
}

export const careRoutes: AreaRoutes<CareInputs> = {
  dental: notBuilt,
  physio: notBuilt,
  vet: notBuilt,
}
