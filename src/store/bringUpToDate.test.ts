/*
 * Runs the upgrade on in-memory SQLite files of different ages: brand new, at version 1, taken
 * back by `takeBack`, and one version too new. Each test builds its own driver, so no rows or
 * versions pass between them. Results are judged by comparing the whole structure, by reading rows
 * back, and by looking at `user_version`, which decides the path `bringUpToDate` takes.
 */
import { describe, expect, it } from 'vitest'
import { takeBack } from '#test/takeBack'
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
  // Each piece between semicolons runs as one statement, so no text inside `FIRST` may contain a
  // semicolon. The last piece sets `user_version` to 1; left at 0, the file would count as new and
  // its tables would be created a second time.
  for (const statement of FIRST.split(';')) await driver.run(statement)
  return driver
}

/** Columns and indexes, whatever order the columns came in. */
async function structure(driver: Driver): Promise<unknown> {
  // The column's position is left out and rows are sorted by table and name, because ALTER TABLE
  // appends columns at the end while a new table has them in schema order.
  const tables = await driver.all(
    `SELECT t.name AS "table", c.name, c.type, c."notnull", c.dflt_value, c.pk
     FROM sqlite_schema t JOIN pragma_table_info(t.name) c WHERE t.type = 'table' ORDER BY 1, 2`,
  )
  // SQLite keeps the text an index was created with. `FIRST` writes names bare and `bringUpToDate`
  // quotes them, so the quotes are removed before comparing.
  const indexes = await driver.all(
    "SELECT name, tbl_name, replace(sql, '\"', '') AS sql FROM sqlite_schema WHERE type = 'index' ORDER BY 1",
  )
  return { tables, indexes }
}

describe('bringing a database file up to date', () => {
  it('gives an old file the structure of a new one and keeps its rows', async () => {
    const fresh = await openSqlite(':memory:')
    await bringUpToDate(fresh)
    const old = await firstVersion()
    await bringUpToDate(old)
    // The fresh file gets whole tables straight from the schema, the old one the migration steps.
    // A column added to the schema without a migration step shows up here as a difference.
    expect(await structure(old)).toEqual(await structure(fresh))

    const db = openDatabase(old)
    // The old table had neither `reverse_charge` nor `due_date`. The row gets the default 0 for
    // the first, read as false, and null for the optional second, while its stored 1 in
    // `is_estimate` reads as true.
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
    await takeBack(driver, 25)
    await bringUpToDate(driver)
    // The version now equals the schema's, so this call only repeats the day indexes, which use IF
    // NOT EXISTS. Running a column step twice would fail, since SQLite refuses to add a column
    // that is there.
    await bringUpToDate(driver)
    // The table has no rows, so the empty list only shows that the column exists; without it the
    // query would throw.
    expect(await driver.all('SELECT is_liquor FROM products')).toEqual([])
  })

  it('has a phone read again what it had no columns for, and no other', async () => {
    const driver = await openSqlite(':memory:')
    await bringUpToDate(driver)
    // `key_values` is created by `bringUpToDate` itself, so this row can go in only after the
    // first call.
    await driver.run("INSERT INTO key_values VALUES ('sync_pull_cursor_v27_liquor', '{}')")
    const keys = () => driver.all('SELECT key FROM key_values')
    await bringUpToDate(driver)
    // An up-to-date file returns before the `after` statements, so the inserted cursor is still
    // the only key.
    expect(await keys()).toHaveLength(1)
    await takeBack(driver, 39)
    await bringUpToDate(driver)
    expect(await keys()).toContainEqual({ key: 'sync_read_again_v1' })
  })

  it('leaves a file as it was when a step fails', async () => {
    const driver = await firstVersion()
    // Version 1 has no such table, so a later step that creates it collides with this one, after
    // the transaction has begun. The structure is captured afterwards, so it includes this table.
    await driver.run('CREATE TABLE rest_kots (something)')
    const before = await structure(driver)
    await expect(bringUpToDate(driver)).rejects.toThrow('rest_kots')
    expect(await structure(driver)).toEqual(before)
    // SQLite rolls back table changes and `user_version` together, so the file still counts as
    // version 1 and the upgrade can be tried again.
    expect(await driver.all('PRAGMA user_version')).toEqual([{ user_version: 1 }])
  })

  it('refuses the file of a newer version and touches nothing in it', async () => {
    const driver = await firstVersion()
    await driver.run(`PRAGMA user_version = ${schema.version + 1}`)
    const db = openDatabase(driver)
    await expect(db.opened).rejects.toThrow('newer version of this app')
    // The refusal has to reach writes and queries as well as `opened`, since a caller may use the
    // database without waiting for it to open.
    await expect(db.write(() => undefined)).rejects.toThrow('newer version of this app')
    await expect(db.collection('invoices').query().fetch()).rejects.toThrow('newer version')
    // Read through the driver, because `db` refuses every query here.
    expect(await driver.all('SELECT id FROM invoices')).toEqual([{ id: 'b' }])
  })
})
