/*
 * Writes and reads the same products through the project's store and through plain node:sqlite,
 * then prints the seconds of each and their ratio. Both sides commit a page of 1000 at a time,
 * each into its own file. No limit is checked, so a slow result does not fail the run.
 */
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { DatabaseSync } from 'node:sqlite'
import { openSqlite } from '../src/store/drivers/sqlite.node.js'
import { openDatabase } from '../src/store/openDatabase'

// A big shop signs in on a new phone: how long its records take, beside what SQLite itself needs
// for the same rows, written one by one with a prepared statement and read back as they are.
const RECORDS = 100_000
/**
 * Must divide RECORDS: the inner loops write whole pages, so 1500 records would become 2000.
 */
const PAGE = 1000

const item = (i: number) => ({
  id: `server-${i}`,
  server_id: `server-${i}`,
  name: `Item ${i}`,
  hsn_code: '1006',
  unit: 'PCS',
  selling_price_paise: i * 100,
  gst_rate_bps: 500,
  barcode: String(8_900_000_000_000 + i),
  sync_status: 'synced',
  created_at: 1_790_000_000_000,
  updated_at: 1_790_000_000_000,
})
/**
 * The columns are the keys of item(0), and Object.values below follows the same key order, so
 * names and values stay matched.
 */
const names = Object.keys(item(0))

async function seconds(work: () => unknown): Promise<number> {
  const start = performance.now()
  await work()
  return (performance.now() - start) / 1000
}

const folder = mkdtempSync(join(tmpdir(), 'bench-'))
try {
  const database = openDatabase(openSqlite(join(folder, 'ours.db')))
  const products = database.collection('products')
  await database.opened
  const written = await seconds(async () => {
    for (let from = 0; from < RECORDS; from += PAGE) {
      await database.write(() => {
        for (let i = from; i < from + PAGE; i++) products.create(item(i))
      })
    }
  })
  const read = await seconds(() => products.query().fetch())

  const other = join(folder, 'plain.db')
  // Opening the store once and closing it leaves a file with the products table that the plain
  // insert needs.
  await openDatabase(openSqlite(other)).close()
  const plain = new DatabaseSync(other)
  // In WAL mode, FULL syncs the log at each commit, so every page waits for the disk.
  plain.exec('PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL')
  const insert = plain.prepare(
    `INSERT INTO products (${names.join()}) VALUES (${names.map(() => '?').join()})`,
  )
  const plainWritten = await seconds(() => {
    for (let from = 0; from < RECORDS; from += PAGE) {
      plain.exec('BEGIN')
      for (let i = from; i < from + PAGE; i++) insert.run(...Object.values(item(i)))
      plain.exec('COMMIT')
    }
  })
  const plainRead = await seconds(() => plain.prepare('SELECT * FROM products').all())

  const line = (name: string, ours: number, sqlite: number) =>
    `${name} ${RECORDS} items: ${ours.toFixed(2)} s; SQLite alone ${sqlite.toFixed(2)} s: ${(ours / sqlite).toFixed(1)} times`
  console.log(line('writing', written, plainWritten))
  console.log(line('reading', read, plainRead))
} finally {
  rmSync(folder, { recursive: true })
}
