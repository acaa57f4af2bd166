import { notBuilt, type AreaRoutes, type NoInputs } from './areaRoutes'

export interface ShellInputs {
  appLock: NoInputs
}

export const shellRoutes: AreaRoutes<ShellInputs> = {
  appLock: notBuilt,
}
