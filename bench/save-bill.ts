import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { DatabaseSync } from 'node:sqlite'
import { buildApplication } from '../scripts/soak/bundle'
import { inRealTime, OWNER_TOKEN } from '../scripts/soak/inRealTime'
import { openSqlite } from '../src/store/drivers/sqlite.node.js'
import type { SqlRow } from '../src/store/engine/driver'
import { openDatabase } from '../src/store/openDatabase'
import { median } from './lib/median'

// From the cashier's "Save" to a bill that outlives a power cut, with its pricing and its checks; beside
// it the bare statements that put the same rows into the same tables.
const LINES = 20
const BILLS = 20
const ROUNDS = 30
const MOST = 1.5

const folder = mkdtempSync(join(tmpdir(), 'bench-'))

async function openTill(file: string) {
  const start = await buildApplication()
  const app = start(inRealTime(() => openSqlite(file)))
  await app.setSession(OWNER_TOKEN, 'refresh')
  const buyer = await app.addCustomer({ name: 'Meena', stateCode: '24' })
  const lines: { product: Awaited<ReturnType<typeof app.addProduct>>; qty: string }[] = []
  for (let i = 0; i < LINES; i++) {
    const product = await app.addProduct({
      name: `Soap ${i}`,
      hsnCode: '3401',
      unit: 'PCS',
      sellingPricePaise: 2000 + i,
      gstRateBps: 1800,
    })
    lines.push({ product, qty: '2' })
  }
  return () => app.createLocalInvoice(buyer, lines)
}

/** Saves the rows of a bill again and again, each time under new ids. */
async function openBare(file: string, bill: SqlRow, lines: SqlRow[]): Promise<() => void> {
  await openDatabase(openSqlite(file)).close()
  const shop = new DatabaseSync(file)
  shop.exec('PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL')
  const inserting = (table: string, names: string[]) =>
    shop.prepare(`INSERT INTO ${table} (${names.join()}) VALUES (${names.map(() => '?').join()})`)
  const newBill = inserting('invoices', Object.keys(bill))
  const newLine = inserting('invoice_lines', Object.keys(lines[0] ?? {}))
  return () => {
    const id = crypto.randomUUID()
    shop.exec('BEGIN IMMEDIATE')
    newBill.run(...Object.values({ ...bill, id, local_number: id }))
    for (const line of lines) {
      newLine.run(...Object.values({ ...line, id: crypto.randomUUID(), invoice_id: id }))
    }
    shop.exec('COMMIT')
  }
}

/** The columns that hold something in one of the rows. */
function filled(rows: SqlRow[]): SqlRow[] {
  const names = Object.keys(rows[0] ?? {}).filter((name) => rows.some((row) => row[name] !== null))
  return rows.map((row) => Object.fromEntries(names.map((name) => [name, row[name] ?? null])))
}

/** Milliseconds for one bill. */
async function time(save: () => unknown): Promise<number> {
  const start = performance.now()
  for (let i = 0; i < BILLS; i++) await save()
  return (performance.now() - start) / BILLS
}

try {
  const file = join(folder, 'till.db')
  const till = await openTill(file)
  await till()
  const reader = await openSqlite(file)
  const [bill = {}] = filled(await reader.all('SELECT * FROM invoices'))
  const lines = filled(await reader.all('SELECT * FROM invoice_lines'))
  await reader.close()
  const bare = await openBare(join(folder, 'bare.db'), bill, lines)

  const rounds: { ours: number; sql: number }[] = []
  // In turns, so that a disk which slows down slows both; the first rounds only warm up.
  for (let round = 0; round < ROUNDS; round++) {
    rounds.push({ ours: await time(till), sql: await time(bare) })
  }
  const warm = rounds.slice(3)
  const times = median(warm.map(({ ours, sql }) => ours / sql))
  console.log(
    `a bill of ${LINES} lines: ${median(warm.map(({ ours }) => ours)).toFixed(2)} ms, its bare SQL ${median(warm.map(({ sql }) => sql)).toFixed(2)} ms: ${times.toFixed(2)} times`,
  )
  if (times > MOST) {
    console.log(`At most ${MOST} times was agreed.`)
    process.exitCode = 1
  }
} finally {
  rmSync(folder, { recursive: true })
}
process.exit()
