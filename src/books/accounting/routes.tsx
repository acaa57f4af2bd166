import type { AreaRoutes, NoInputs } from '../../shell/areaRoutes'
import { AccountingScreen } from './screens/AccountingScreen'

export interface AccountingInputs {
  accounting: NoInputs
}

export const accountingRoutes: AreaRoutes<AccountingInputs> = {
  accounting: ({ shell }) => <AccountingScreen onBack={shell.back} />,
}
