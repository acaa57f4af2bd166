// The bundler reads this file too, in plain Node: it imports types alone.
import type { RouteName } from './areas'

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
