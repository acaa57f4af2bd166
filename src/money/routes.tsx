/*
 * Maps the name of each money route to a function that renders its screen, and ties the screen's
 * callbacks to the shell. Inputs flow from the route into the screen; callbacks lead back out
 * through `shell.back` and `shell.open`. Where a link depends on `shell.mayShow`, the screen gets
 * undefined instead of a callback when the route may not be shown. That question is asked at each
 * render, not at the tap.
 */
import {
  recordOf,
  type AreaRoutes,
  type FirstValues,
  type NoInputs,
  type Shell,
} from '../shell/areaRoutes'
import type { Route } from '../shell/areas'
import { ActivityScreen } from './activity/screens/ActivityScreen'
import type { PartyDues } from './dues/client'
import { CollectionScreen } from './dues/screens/CollectionScreen'
import { CustomerSummaryScreen } from './dues/screens/CustomerSummaryScreen'
import { MessagesScreen } from './messaging/screens/MessagesScreen'
import { PaymentInboxScreen } from './payments/screens/PaymentInboxScreen'
import { RecordPaymentScreen } from './payments/screens/RecordPaymentScreen'
import { AlertSettingsScreen } from './reminders/screens/AlertSettingsScreen'
import { RemindersScreen } from './reminders/screens/RemindersScreen'
import { ConnectPaymentsScreen } from './gateway/screens/ConnectPaymentsScreen'

export interface MoneyInputs {
  /**
   * Both are optional, so the form can open without first values. From the dues list `paymentOf`
   * gives 'in' and the customer's `owedPaise` as `amountPaise`.
   */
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

/** What a screen leads on to, where that is there. */
const openerOf = (shell: Shell, route: Route): (() => void) | undefined =>
  shell.mayShow(route) ? () => shell.open(route) : undefined

/** Money of one customer, who pays what they owe unless they say otherwise. */
const paymentOf = ({ contactId, name, owedPaise }: PartyDues): Route => ({
  name: 'recordPayment',
  direction: 'in',
  prefill: { contactId, party: name, amountPaise: owedPaise },
})

/**
 * The keys have to match those of `MoneyInputs`, which also decides what `inputs` holds for each
 * entry.
 */
export const moneyRoutes: AreaRoutes<MoneyInputs> = {
  recordPayment: ({ inputs, shell }) => (
    <RecordPaymentScreen
      {...inputs}
      onBack={shell.back}
      onOpenPayment={
        shell.mayShow({ name: 'paymentInbox' })
          ? (paymentId) => {
              // Going back comes first: the other way round, back would act on the inbox that has
              // just been opened.
              shell.back()
              shell.open({ name: 'paymentInbox', paymentId })
            }
          : undefined
      }
    />
  ),
  paymentInbox: ({ inputs, shell }) => <PaymentInboxScreen {...inputs} onBack={shell.back} />,
  // A chosen party passes through `paymentOf`, so the payment form starts with that customer and
  // the whole sum owed. A job is opened by its id alone.
  collection: ({ shell }) => (
    <CollectionScreen
      onBack={shell.back}
      onRecordPayment={
        shell.mayShow({ name: 'recordPayment' })
          ? (party) => shell.open(paymentOf(party))
          : undefined
      }
      onOpenPayments={openerOf(shell, { name: 'paymentInbox' })}
      onOpenJob={
        shell.mayShow({ name: 'jobOrders' })
          ? (id) => shell.open({ name: 'jobOrders', id })
          : undefined
      }
    />
  ),
  reminders: recordOf('account', ({ shell }) => (
    <RemindersScreen
      onBack={shell.back}
      onAlertSettings={() => shell.open({ name: 'alertSettings' })}
    />
  )),
  messages: recordOf('account', ({ shell }) => (
    <MessagesScreen
      onBack={shell.back}
      onIntegrations={openerOf(shell, { name: 'integrations' })}
      onPrintSettings={openerOf(shell, { name: 'printSettings' })}
    />
  )),
  alertSettings: recordOf('account', ({ shell }) => <AlertSettingsScreen onBack={shell.back} />),
  customerSummary: ({ shell }) => (
    <CustomerSummaryScreen
      onBack={shell.back}
      onOpenDues={openerOf(shell, { name: 'collection' })}
      onOpenCustomers={openerOf(shell, { name: 'customers' })}
    />
  ),
  activity: ({ shell }) => <ActivityScreen onBack={shell.back} />,
  paymentGateway: ({ shell }) => <ConnectPaymentsScreen onBack={shell.back} />,
}
