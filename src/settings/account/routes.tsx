/*
 * Maps the route names of the account area to their screens. Apart from AccountTab, which gets the
 * whole shell, a screen receives only the callbacks it needs and so does not have to know the
 * names of other routes.
 */
import type { AreaRoutes, NoInputs } from '#/shell/areaRoutes'
import { NotificationsScreen } from './alerts/NotificationsScreen'
import { DevicesScreen } from './devices/DevicesScreen'
import { SearchScreen } from './search/SearchScreen'
import { SupportScreen } from './help/SupportScreen'
import { AccountTab } from './screens/AccountTab'

export interface AccountInputs {
  account: NoInputs
  search: NoInputs
  help: NoInputs
  notifications: NoInputs
  devices: NoInputs
}

export const accountRoutes: AreaRoutes<AccountInputs> = {
  account: ({ shell }) => <AccountTab shell={shell} />,
  search: ({ shell }) => (
    <SearchScreen onBack={shell.back} onOpen={shell.open} canOpen={shell.mayShow} />
  ),
  help: ({ shell }) => <SupportScreen onBack={shell.back} />,
  // Each callback turns a touch into a route with the input name that route expects: 'invoice'
  // takes id, 'draftInvoice' takes serverInvoiceId and 'memberships' takes tab.
  notifications: ({ shell }) => (
    <NotificationsScreen
      onBack={shell.back}
      onOpenInvoice={(id) => shell.open({ name: 'invoice', id })}
      onOpenDraft={(serverInvoiceId) => shell.open({ name: 'draftInvoice', serverInvoiceId })}
      onOpenFees={(tab) => shell.open({ name: 'memberships', tab })}
      onOpenPlans={() => shell.open({ name: 'recurring' })}
      onOpenStore={() => shell.open({ name: 'store' })}
      onOpenRateChange={(id) => shell.open({ name: 'gstRateChanges', id })}
      onOpenDocuments={() => shell.open({ name: 'documents' })}
    />
  ),
  devices: ({ shell }) => <DevicesScreen onBack={shell.back} />,
}
