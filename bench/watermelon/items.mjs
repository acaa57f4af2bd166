/*
 * Opens a WatermelonDB database with a table of products, so that it can take in the same pages of
 * items as our own store. A hook first puts another SQLite module in place of the one the library
 * asks for, and only then is the library loaded. The returned object takes in one page of JSON
 * text at a time and counts what is stored.
 */
import { createRequire, registerHooks } from 'node:module'

// Answers the name better-sqlite3 with sqlite.cjs from this folder and passes every other name on
// unchanged.
registerHooks({
  resolve: (name, context, next) =>
    next(name === 'better-sqlite3' ? new URL('sqlite.cjs', import.meta.url).href : name, context),
})
/**
 * The library is loaded with require, below the hook, because import statements would be resolved
 * before the hook is in place.
 */
const require = createRequire(import.meta.url)
const { Database, Model, appSchema, tableSchema } = require('@nozbe/watermelondb')
const { synchronize } = require('@nozbe/watermelondb/sync')
const { default: SQLiteAdapter } = require('@nozbe/watermelondb/adapters/sqlite')

/**
 * Without fields of its own, since items are written as raw rows and only counted. The table's
 * name must be the one in the schema.
 */
class Item extends Model {
  static table = 'products'
}

/**
 * What is given in "more" comes last, so it adds an index and could also override the defaults.
 */
const text = (name, more) => ({ name, type: 'string', isOptional: true, ...more })
const number = (name) => ({ name, type: 'number', isOptional: true })

/** What our own table holds of such an item, with the same indexes. */
const schema = appSchema({
  version: 1,
  tables: [
    tableSchema({
      name: 'products',
      columns: [
        text('name'),
        text('hsn_code'),
        text('unit'),
        number('selling_price_paise'),
        number('purchase_price_paise'),
        number('mrp_paise'),
        number('gst_rate_bps'),
        text('barcode'),
        text('sku'),
        text('aliases'),
        text('gst_rate_slabs'),
        text('parent_product_id', { isIndexed: true }),
        text('category_id', { isIndexed: true }),
        text('server_id', { isIndexed: true }),
        text('sync_status', { isIndexed: true }),
        number('server_updated_at'),
        { name: 'created_at', type: 'number' },
        { name: 'updated_at', type: 'number' },
      ],
    }),
  ],
})

/**
 * The server's id serves as the row's own id and as server_id. Parent and category are left out,
 * which their optional columns allow. All rows of a page share the same time of creation.
 */
const rawOf = (item, now) => ({
  id: item.id,
  name: item.name,
  hsn_code: item.hsnCode,
  unit: item.unit,
  selling_price_paise: item.sellingPricePaise,
  purchase_price_paise: item.purchasePricePaise,
  mrp_paise: item.mrpPaise,
  gst_rate_bps: item.defaultGstRateBps,
  barcode: item.barcode,
  sku: item.sku,
  aliases: item.aliases,
  gst_rate_slabs: 'null',
  server_id: item.id,
  sync_status: 'synced',
  server_updated_at: Date.parse(item.updatedAt),
  created_at: now,
  updated_at: now,
})

/** Takes the pages in by WatermelonDB's own synchronisation. */
export async function openItems(file) {
  const database = new Database({
    adapter: new SQLiteAdapter({ schema, dbName: file }),
    modelClasses: [Item],
  })
  return {
    async pull(page) {
      // Parsing the page and shaping its rows are part of pull, so whoever times it measures them,
      // too.
      const { changes } = JSON.parse(page)
      const now = Date.now()
      const created = changes.products.map((item) => rawOf(item, now))
      await synchronize({
        database,
        // All items of the page are given as created, so a page should bring only items that are
        // not stored yet. There is no pushChanges, because nothing is to be sent back.
        pullChanges: async () => ({
          changes: { products: { created, updated: [], deleted: [] } },
          timestamp: now,
        }),
      })
    },
    // Counts in the database, without making a record of each item.
    count: () => database.get('products').query().fetchCount(),
  }
}
