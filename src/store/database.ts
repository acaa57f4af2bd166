import { randomUuid } from '../platform/random'
import { CannotOpen } from './CannotOpen'
import { openApplicationFile } from './drivers/applicationFile'
import { openDatabase } from './openDatabase'

/** The application's one database; it stays open while the application lives. */
export const database = openDatabase(openApplicationFile(), randomUuid)

database.opened.catch((error: unknown) => {
  // Those are told to the person; what else went wrong only its details explain.
  if (!(error instanceof CannotOpen)) console.error('The local database cannot be used', error)
})

export const customers = database.collection('customers')
export const products = database.collection('products')
export const invoices = database.collection('invoices')
export const invoiceLines = database.collection('invoice_lines')
export const payments = database.collection('payments')
export const itemCategories = database.collection('item_categories')
export const customFieldDefs = database.collection('custom_field_defs')
export const restAreas = database.collection('rest_areas')
export const restTables = database.collection('rest_tables')
export const restStations = database.collection('rest_stations')
export const restOrders = database.collection('rest_orders')
export const restItems = database.collection('rest_items')
export const restKots = database.collection('rest_kots')
