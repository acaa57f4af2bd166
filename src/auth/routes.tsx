/*
 * Ties the route names of the account area to their screens, which take no inputs and leave
 * through `shell.back`. The security screen also opens other routes by name, and its route alone
 * is wrapped in `recordOf`.
 */
import { type AreaRoutes, type NoInputs, recordOf } from '../shell/areaRoutes'
import { ChangePasswordScreen } from './screens/ChangePasswordScreen'
import { CreateBusinessScreen } from './screens/CreateBusinessScreen'
import { SecurityScreen } from './screens/SecurityScreen'

export interface AuthInputs {
  security: NoInputs
  password: NoInputs
  /** One more shop under the same login. */
  addBusiness: NoInputs
}

export const authRoutes: AreaRoutes<AuthInputs> = {
  security: recordOf('account', ({ shell }) => (
    <SecurityScreen onBack={shell.back} onOpen={(name) => shell.open({ name })} />
  )),
  password: ({ shell }) => <ChangePasswordScreen onBack={shell.back} />,
  addBusiness: ({ shell }) => <CreateBusinessScreen mode="addAnother" onBack={shell.back} />,
}
