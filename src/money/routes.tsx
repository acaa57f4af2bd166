import { notBuilt, type AreaRoutes, type FirstValues, type NoInputs } from '../shell/areaRoutes'
import { ConnectPaymentsScreen } from './gateway/screens/ConnectPaymentsScreen'

export interface MoneyInputs {
  recordPayment: { direction?: 'in' | 'out'; prefill?: FirstValues }
  paymentInbox: { paymentId?: string }
  collection: NoInputs
  reminders: NoInputs
  messages: NoInputs
  alertSettings: NoInputs
  customerSummary: NoInputs
  activity: NoInputs
  paymentGateway: NoInputs
}

export const moneyRoutes: AreaRoutes<MoneyInputs> = {
  recordPayment: notBuilt,
  paymentInbox: notBuilt,
  collection: notBuilt,
  reminders: notBuilt,
  messages: notBuilt,
  alertSettings: notBuilt,
  customerSummary: notBuilt,
  activity: notBuilt,
  paymentGateway: ({ shell }) => <ConnectPaymentsScreen onBack={shell.back} />,
}
