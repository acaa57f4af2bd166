import { trk } from '../../../i18n/tr'
import type { RouteName } from '../../../shell/areas'

/** What the counter application opens; everything else is the owner's. */
export const COUNTER_ROUTES = [
  'counter',
  'invoice',
  'invoicePreview',
  'draftInvoice',
  'newInvoice',
  'invoices',
  'recordPayment',
  'runningOrder',
  'kitchen',
  'jobOrders',
  'delivery',
  'salesOrders',
  'tables',
  'rooms',
  'garage',
  'memberships',
  'rentals',
  'metalRates',
  'lorryReceipts',
  'courier',
  'projects',
  'mandi',
  'warehouse',
  'dairy',
  'factory',
  'mill',
  'tiles',
  'chemicals',
  'jobwork',
  'realty',
  'lab',
  'dental',
  'physio',
  'vet',
  'customers',
] as const satisfies readonly RouteName[]

export const routeAllowed = (mode: string, route: string): boolean =>
  mode === 'counter' ? COUNTER_ROUTES.some((name) => name === route) : route !== 'counter'

/** For what a till shows and only the owner's application changes. */
export const CHANGE_IN_ORVANTA = trk('Change this in Orvanta')
