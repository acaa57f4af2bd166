import { notBuilt, type AreaRoutes, type NoInputs } from '../shell/areaRoutes'

export interface AuthInputs {
  security: NoInputs
  password: NoInputs
}

export const authRoutes: AreaRoutes<AuthInputs> = {
  security: notBuilt,
  password: notBuilt,
}
