import { type AreaRoutes, type NoInputs, recordOf } from '../shell/areaRoutes'
import { ChangePasswordScreen } from './screens/ChangePasswordScreen'
import { SecurityScreen } from './screens/SecurityScreen'

export interface AuthInputs {
  security: NoInputs
  password: NoInputs
}

export const authRoutes: AreaRoutes<AuthInputs> = {
  security: recordOf('account', ({ shell }) => (
    <SecurityScreen onBack={shell.back} onOpen={(name) => shell.open({ name })} />
  )),
  password: ({ shell }) => <ChangePasswordScreen onBack={shell.back} />,
}
