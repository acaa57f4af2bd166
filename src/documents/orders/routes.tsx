/*
 * Maps the two order areas to their screens and ties each screen's callbacks to the shell, which
 * goes back or opens a draft bill by its server id.
 */
import type { AreaRoutes, NoInputs } from '#/shell/areaRoutes'
import { RecurringScreen } from './plans/screens/RecurringScreen'
import { SalesOrdersScreen } from './sales/screens/SalesOrdersScreen'

export interface OrdersInputs {
  salesOrders: { openId?: string; edit?: true }
  recurring: NoInputs
}

export const ordersRoutes: AreaRoutes<OrdersInputs> = {
  salesOrders: ({ inputs, shell }) => (
    <SalesOrdersScreen
      visit={inputs}
      openId={inputs.openId}
      openEdit={inputs.edit}
      onBack={shell.back}
      onOpenInvoice={(serverInvoiceId) => shell.open({ name: 'draftInvoice', serverInvoiceId })}
    />
  ),
  // This area takes no inputs, yet the object is still passed on, since the screen needs one that
  // stays the same during a visit.
  recurring: ({ inputs, shell }) => (
    <RecurringScreen
      visit={inputs}
      onBack={shell.back}
      onOpenInvoice={(serverInvoiceId) => shell.open({ name: 'draftInvoice', serverInvoiceId })}
    />
  ),
}
