/*
 * Maps the loans route, which takes no inputs, to LoansScreen with shell.back.
 */
import type { AreaRoutes, NoInputs } from '#/shell/areaRoutes'
import { LoansScreen } from './screens/LoansScreen'

export interface LoansInputs {
  loans: NoInputs
}

export const loansRoutes: AreaRoutes<LoansInputs> = {
  loans: ({ shell }) => <LoansScreen onBack={shell.back} />,
}
