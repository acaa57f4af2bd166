/*
 * Connects the growth screens to the shell: each route turns the shell's back and open functions
 * into the callbacks its screen expects, so the screens need no knowledge of route names.
 */
import { deskOf } from '../desks/kit/Desk'
import type { AreaRoutes, NoInputs } from '../shell/areaRoutes'
import { GrowScreen } from './greetings/screens/GrowScreen'
import type { ManageAt } from './integrations/rules/cardState'
import { IntegrationsScreen } from './integrations/screens/IntegrationsScreen'
import { StoreScreen } from './store/screens/StoreScreen'

export interface GrowthInputs {
  grow: NoInputs
  store: NoInputs
  integrations: NoInputs
}

/**
 * `satisfies` makes a new `ManageAt` without a route fail the type check, and `as const` keeps the
 * exact names for `shell.open`. Pressing manage on 'e-invoice' thus opens 'einvoice'.
 */
const MANAGED_BY = {
  'online-payments': 'paymentGateway',
  'e-invoice': 'einvoice',
  'drive-backup': 'backup',
} as const satisfies Record<ManageAt, string>

export const growthRoutes: AreaRoutes<GrowthInputs> = {
  grow: deskOf([], () => <GrowScreen />),
  store: ({ shell }) => (
    <StoreScreen
      onBack={shell.back}
      onOpenInvoice={(serverInvoiceId) => shell.open({ name: 'draftInvoice', serverInvoiceId })}
    />
  ),
  integrations: ({ shell }) => (
    <IntegrationsScreen
      onBack={shell.back}
      onManage={(at) => shell.open({ name: MANAGED_BY[at] })}
    />
  ),
}
