/*
 * Ties the banking route to its screen, which needs no inputs and leaves through shell.back.
 */
import type { AreaRoutes, NoInputs } from '#/shell/areaRoutes'
import { BankingScreen } from './accounts/BankingScreen'

export interface BankingInputs {
  banking: NoInputs
}

export const bankingRoutes: AreaRoutes<BankingInputs> = {
  banking: ({ shell }) => <BankingScreen onBack={shell.back} />,
}
