/*
 * Opens a WatermelonDB shop with one invoices table and gives back three calls: watch a customer's
 * twenty newest bills, save a bill, and count them. The hook answers a request for better-sqlite3
 * with sqlite.cjs beside this file, so it has to be registered before the library is loaded.
 */
import { createRequire, registerHooks } from 'node:module'

registerHooks({
  resolve: (name, context, next) =>
    next(name === 'better-sqlite3' ? new URL('sqlite.cjs', import.meta.url).href : name, context),
})
/**
 * The library comes through require, after the hook; a static import would be resolved before
 * registerHooks had run.
 */
const require = createRequire(import.meta.url)
const { Database, Model, Q, appSchema, tableSchema } = require('@nozbe/watermelondb')
const { default: SQLiteAdapter } = require('@nozbe/watermelondb/adapters/sqlite')

class Bill extends Model {
  static table = 'invoices'
}

const schema = appSchema({
  version: 1,
  tables: [
    tableSchema({
      name: 'invoices',
      columns: [
        { name: 'customer_id', type: 'string', isIndexed: true },
        { name: 'invoice_date', type: 'number' },
        { name: 'total_paise', type: 'number' },
      ],
    }),
  ],
})

/** The same shop as `openOurs` in live-queries.ts. */
export async function openShop(file) {
  const database = new Database({
    adapter: new SQLiteAdapter({ schema, dbName: file }),
    modelClasses: [Bill],
  })
  const bills = database.get('invoices')
  return {
    watch(customer, tell) {
      bills
        .query(Q.where('customer_id', customer), Q.sortBy('invoice_date', Q.desc), Q.take(20))
        .observe()
        .subscribe(tell)
    },
    async save(customer, date) {
      // WatermelonDB refuses a create outside a write. Bill declares no fields, so the columns are
      // set by their raw names.
      await database.write(() =>
        bills.create((bill) => {
          bill._setRaw('customer_id', customer)
          bill._setRaw('invoice_date', date)
          bill._setRaw('total_paise', 100)
        }),
      )
    },
    count: () => bills.query().fetchCount(),
  }
}
