import type { AreaRoutes, NoInputs } from './areaRoutes'
import { AppLockScreen } from './lock/screens/AppLockScreen'

export interface ShellInputs {
  appLock: NoInputs
}

export const shellRoutes: AreaRoutes<ShellInputs> = {
  appLock: ({ shell }) => <AppLockScreen onBack={shell.back} />,
}
