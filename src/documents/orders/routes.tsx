import { notBuilt, type AreaRoutes, type NoInputs } from '../../shell/areaRoutes'
import { RecurringScreen } from './plans/screens/RecurringScreen'

export interface OrdersInputs {
  salesOrders: { openId?: string; edit?: true }
  recurring: NoInputs
}

export const ordersRoutes: AreaRoutes<OrdersInputs> = {
  salesOrders: notBuilt,
  recurring: ({ shell }) => (
    <RecurringScreen
      onBack={shell.back}
      onOpenInvoice={(serverInvoiceId) => shell.open({ name: 'draftInvoice', serverInvoiceId })}
    />
  ),
}
