import type { AreaRoutes, NoInputs } from '../shell/areaRoutes'
import { ChangePasswordScreen } from './screens/ChangePasswordScreen'
import { SecurityScreen } from './screens/SecurityScreen'

export interface AuthInputs {
  security: NoInputs
  password: NoInputs
}

export const authRoutes: AreaRoutes<AuthInputs> = {
  security: ({ shell }) => (
    <SecurityScreen onBack={shell.back} onOpen={(name) => shell.open({ name })} />
  ),
  password: ({ shell }) => <ChangePasswordScreen onBack={shell.back} />,
}
