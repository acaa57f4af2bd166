/*
 * Maps the shell's one route, appLock, to AppLockScreen, whose back action is shell.back.
 */
import { type AreaRoutes, type NoInputs, recordOf } from './areaRoutes'
import { AppLockScreen } from './lock/screens/AppLockScreen'

export interface ShellInputs {
  appLock: NoInputs
}

export const shellRoutes: AreaRoutes<ShellInputs> = {
  appLock: recordOf('account', ({ shell }) => <AppLockScreen onBack={shell.back} />),
}
