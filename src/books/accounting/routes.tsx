/*
 * Maps the accounting area to its screen. The way to the notes is passed only when the shell may
 * show them, otherwise undefined.
 */
import type { AreaRoutes, NoInputs } from '#/shell/areaRoutes'
import { AccountingScreen } from './screens/AccountingScreen'

export interface AccountingInputs {
  accounting: NoInputs
}

const NOTES = { name: 'notes', initialTab: 'credit' } as const

export const accountingRoutes: AreaRoutes<AccountingInputs> = {
  accounting: ({ shell }) => (
    <AccountingScreen
      onBack={shell.back}
      onOpenNotes={shell.mayShow(NOTES) ? () => shell.open(NOTES) : undefined}
    />
  ),
}
