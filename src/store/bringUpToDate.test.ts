import { describe, expect, it } from 'vitest'
import { bringUpToDate } from './bringUpToDate'
import { openSqlite } from './drivers/sqlite.node'
import type { Driver } from './engine/driver'
import { openDatabase } from './openDatabase'
import { schema, tableNames } from './schema'

/** The tables as the first version made them, each with one row. */
const FIRST = `
  CREATE TABLE customers (id TEXT PRIMARY KEY NOT NULL, name TEXT NOT NULL DEFAULT '', phone TEXT,
    server_id TEXT, sync_status TEXT NOT NULL DEFAULT '', created_at INTEGER NOT NULL DEFAULT 0,
    updated_at INTEGER NOT NULL DEFAULT 0, deleted_at INTEGER);
  CREATE INDEX customers_sync_status ON customers (sync_status);
  CREATE TABLE products (id TEXT PRIMARY KEY NOT NULL, name TEXT NOT NULL DEFAULT '',
    hsn_code TEXT NOT NULL DEFAULT '', unit TEXT NOT NULL DEFAULT '',
    selling_price_paise INTEGER NOT NULL DEFAULT 0, gst_rate_bps INTEGER, server_id TEXT,
    sync_status TEXT NOT NULL DEFAULT '', created_at INTEGER NOT NULL DEFAULT 0,
    updated_at INTEGER NOT NULL DEFAULT 0, deleted_at INTEGER);
  CREATE INDEX products_sync_status ON products (sync_status);
  CREATE TABLE invoices (id TEXT PRIMARY KEY NOT NULL, local_number TEXT NOT NULL DEFAULT '',
    invoice_number TEXT, customer_id TEXT NOT NULL DEFAULT '',
    invoice_date INTEGER NOT NULL DEFAULT 0, subtotal_paise INTEGER NOT NULL DEFAULT 0,
    tax_paise INTEGER NOT NULL DEFAULT 0, total_paise INTEGER NOT NULL DEFAULT 0,
    is_estimate INTEGER NOT NULL DEFAULT 0, sync_status TEXT NOT NULL DEFAULT '', sync_error TEXT,
    server_id TEXT, created_at INTEGER NOT NULL DEFAULT 0, updated_at INTEGER NOT NULL DEFAULT 0,
    deleted_at INTEGER);
  CREATE INDEX invoices_customer_id ON invoices (customer_id);
  CREATE INDEX invoices_sync_status ON invoices (sync_status);
  CREATE TABLE invoice_lines (id TEXT PRIMARY KEY NOT NULL, invoice_id TEXT NOT NULL DEFAULT '',
    product_id TEXT NOT NULL DEFAULT '', name TEXT NOT NULL DEFAULT '',
    hsn_code TEXT NOT NULL DEFAULT '', unit TEXT NOT NULL DEFAULT '', qty TEXT NOT NULL DEFAULT '',
    unit_price_paise INTEGER NOT NULL DEFAULT 0, gst_rate_bps INTEGER NOT NULL DEFAULT 0,
    line_subtotal_paise INTEGER NOT NULL DEFAULT 0, line_tax_paise INTEGER NOT NULL DEFAULT 0,
    line_total_paise INTEGER NOT NULL DEFAULT 0, created_at INTEGER NOT NULL DEFAULT 0,
    deleted_at INTEGER);
  CREATE INDEX invoice_lines_invoice_id ON invoice_lines (invoice_id);
  INSERT INTO invoices (id, total_paise, is_estimate, sync_status) VALUES ('b', 500, 1, 'pending');
  PRAGMA user_version = 1`

async function firstVersion(): Promise<Driver> {
  const driver = await openSqlite(':memory:')
  for (const statement of FIRST.split(';')) await driver.run(statement)
  return driver
}

/** Columns and indexes, whatever order the columns came in. */
async function structure(driver: Driver): Promise<unknown> {
  const tables = await driver.all(
    `SELECT t.name AS "table", c.name, c.type, c."notnull", c.dflt_value, c.pk
     FROM sqlite_schema t JOIN pragma_table_info(t.name) c WHERE t.type = 'table' ORDER BY 1, 2`,
  )
  const indexes = await driver.all(
    "SELECT name, tbl_name, replace(sql, '\"', '') AS sql FROM sqlite_schema WHERE type = 'index' ORDER BY 1",
  )
  return { tables, indexes }
}

/** What came after the version that most of these begin with. */
async function dropLatest(driver: Driver): Promise<void> {
  for (const [table, column] of [
    ['invoice_lines', 'cess_rate_bps'],
    ['rest_orders', 'device_tag'],
    ['rest_kots', 'device_tag'],
    ['rest_items', 'comes_on'],
  ]) {
    await driver.run(`ALTER TABLE ${table} DROP COLUMN ${column}`)
  }
}

describe('bringing a database file up to date', () => {
  it('gives an old file the structure of a new one and keeps its rows', async () => {
    const fresh = await openSqlite(':memory:')
    await bringUpToDate(fresh)
    const old = await firstVersion()
    await bringUpToDate(old)
    expect(await structure(old)).toEqual(await structure(fresh))

    const db = openDatabase(old)
    expect((await db.collection('invoices').find('b')).raw).toMatchObject({
      total_paise: 500,
      is_estimate: true,
      reverse_charge: false,
      due_date: null,
    })
    expect(tableNames.length).toBe(13)
  })

  it('runs only the steps that a file has not had, and none twice', async () => {
    const driver = await openSqlite(':memory:')
    await bringUpToDate(driver)
    // As version 25 left it.
    await driver.run('ALTER TABLE products DROP COLUMN is_liquor')
    await driver.run('ALTER TABLE invoice_lines DROP COLUMN is_liquor')
    await driver.run('ALTER TABLE invoice_lines DROP COLUMN returned_serials')
    await driver.run('ALTER TABLE invoice_lines DROP COLUMN own_price_paise')
    await dropLatest(driver)
    await driver.run('ALTER TABLE invoices DROP COLUMN paid_out_paise')
    await driver.run('ALTER TABLE invoices DROP COLUMN amount_paid_paise')
    await driver.run('ALTER TABLE customers DROP COLUMN sought_as')
    await driver.run('ALTER TABLE customers DROP COLUMN paid_before_paise')
    await driver.run('ALTER TABLE payments DROP COLUMN is_advance')
    await driver.run('ALTER TABLE payments DROP COLUMN store_credit_of')
    await driver.run('ALTER TABLE customers DROP COLUMN server_knows')
    await driver.run('ALTER TABLE products DROP COLUMN server_knows')
    await driver.run('ALTER TABLE rest_orders DROP COLUMN billed_dishes')
    await driver.run('ALTER TABLE rest_kots DROP COLUMN printed_at')
    for (const table of ['rest_orders', 'rest_items', 'rest_kots']) {
      await driver.run(`ALTER TABLE ${table} DROP COLUMN unsent`)
    }
    await driver.run('PRAGMA user_version = 25')
    await bringUpToDate(driver)
    await bringUpToDate(driver)
    expect(await driver.all('SELECT is_liquor FROM products')).toEqual([])
  })

  it.each([
    ['all', true],
    ['no-costs', true],
    ['own:meena no-costs', false],
    ['contacts+products+invoices+itemCategories', false],
  ])('has who sees not all payments read the bills again (%s)', async (scope, staysAtPlace) => {
    const driver = await openSqlite(':memory:')
    await bringUpToDate(driver)
    await driver.run('ALTER TABLE invoices DROP COLUMN amount_paid_paise')
    await driver.run('ALTER TABLE customers DROP COLUMN sought_as')
    await driver.run('ALTER TABLE customers DROP COLUMN paid_before_paise')
    await dropLatest(driver)
    await driver.run('PRAGMA user_version = 34')
    await driver.run(
      `INSERT INTO key_values VALUES ('sync_pull_cursor_v27_liquor', '{}'), ('sync_pull_scope_v1', '${scope}')`,
    )
    await bringUpToDate(driver)
    expect((await driver.all('SELECT key FROM key_values')).length).toBe(staysAtPlace ? 2 : 1)
  })

  it.each([
    ['VENDOR', -500_00, true],
    ['CUSTOMER', 500_00, true],
    ['BOTH', -500_00, false],
  ])('reads again what a %s had of an old balance of %i', async (type, paise, staysAtPlace) => {
    const driver = await openSqlite(':memory:')
    await bringUpToDate(driver)
    await dropLatest(driver)
    await driver.run('ALTER TABLE customers DROP COLUMN paid_before_paise')
    await driver.run(
      `INSERT INTO customers (id, name, type, opening_balance_paise) VALUES ('a', 'Shah', '${type}', ${paise})`,
    )
    await driver.run("INSERT INTO key_values VALUES ('sync_pull_cursor_v27_liquor', '{}')")
    await driver.run('PRAGMA user_version = 36')
    await bringUpToDate(driver)
    expect((await driver.all('SELECT key FROM key_values')).length).toBe(staysAtPlace ? 1 : 0)
  })

  it('leaves a file as it was when a step fails', async () => {
    const driver = await firstVersion()
    await driver.run('CREATE TABLE rest_kots (something)')
    const before = await structure(driver)
    await expect(bringUpToDate(driver)).rejects.toThrow('rest_kots')
    expect(await structure(driver)).toEqual(before)
    expect(await driver.all('PRAGMA user_version')).toEqual([{ user_version: 1 }])
  })

  it('refuses the file of a newer version and touches nothing in it', async () => {
    const driver = await firstVersion()
    await driver.run(`PRAGMA user_version = ${schema.version + 1}`)
    const db = openDatabase(driver)
    await expect(db.opened).rejects.toThrow('newer version of this app')
    await expect(db.write(() => undefined)).rejects.toThrow('newer version of this app')
    await expect(db.collection('invoices').query().fetch()).rejects.toThrow('newer version')
    expect(await driver.all('SELECT id FROM invoices')).toEqual([{ id: 'b' }])
  })
})
