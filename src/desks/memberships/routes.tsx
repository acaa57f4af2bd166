import { notBuilt, type AreaRoutes, type NoInputs } from '#/shell/areaRoutes'

export interface MembershipsInputs {
  memberships: NoInputs
}

export const membershipsRoutes: AreaRoutes<MembershipsInputs> = {
  memberships: notBuilt,
}
