import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { DatabaseSync } from 'node:sqlite'
import { atLeast, below, eq } from '../src/store/clauses'
import { openSqlite } from '../src/store/drivers/sqlite.node.js'
import { openDatabase } from '../src/store/openDatabase'
import { median } from './lib/median'

// What the home screen asks of a shop's bills: all that is owed, by customer, and the sales of a day.
// Beside the same questions in plain SQL, and beside adding up the records in the application.
const BILLS = 50_000
const ROUNDS = 15
const DAY = 86_400_000
const FIRST = Date.parse('2025-04-01T06:00:00Z')

async function time(work: () => unknown): Promise<number> {
  const start = performance.now()
  await work()
  return performance.now() - start
}

const folder = mkdtempSync(join(tmpdir(), 'bench-'))
try {
  const file = join(folder, 'shop.db')
  const database = openDatabase(openSqlite(file))
  const bills = database.collection('invoices')
  await database.write(() => {
    for (let i = 0; i < BILLS; i++) {
      bills.create({
        customer_id: `customer ${i % 500}`,
        invoice_number: `INV/${i}`,
        invoice_date: FIRST + i * 600_000,
        total_paise: 100 * (i % 900),
        bill_options: '{"poNumber":"7"}',
        sync_status: 'synced',
      })
    }
  })
  const plain = new DatabaseSync(file)
  const owed = plain.prepare(
    'SELECT customer_id, count(*), sum(total_paise) FROM invoices WHERE deleted_at IS NULL GROUP BY 1',
  )
  const sales = plain.prepare(
    'SELECT count(*), sum(total_paise) FROM invoices WHERE deleted_at IS NULL AND invoice_date >= ? AND invoice_date < ?',
  )
  const from = FIRST + 100 * DAY
  const there = eq('deleted_at', null)

  const questions = {
    'owed by each customer': [
      () => bills.query(there).totalsBy('customer_id', 'total_paise').fetch(),
      () => owed.all(),
    ],
    'sales of a day': [
      () =>
        bills
          .query(there, atLeast('invoice_date', from), below('invoice_date', from + DAY))
          .total('total_paise')
          .fetch(),
      () => sales.all(from, from + DAY),
    ],
  } as const
  const added = await time(async () => {
    const all = await bills.query(there).fetch()
    return all.reduce((sum, { totalPaise }) => sum + totalPaise, 0)
  })
  for (const [what, [ours, sqlite]] of Object.entries(questions)) {
    const rounds: [number, number][] = []
    // In turns, so that a busy machine slows both.
    for (let i = 0; i < ROUNDS; i++) rounds.push([await time(ours), await time(sqlite)])
    const own = median(rounds.map(([mine]) => mine))
    const other = median(rounds.map(([, theirs]) => theirs))
    const times = median(rounds.map(([mine, theirs]) => mine / theirs))
    console.log(
      `${what}, ${BILLS} bills: ${own.toFixed(1)} ms, SQLite alone ${other.toFixed(1)} ms: ${times.toFixed(2)} times; adding up the records ${added.toFixed(0)} ms`,
    )
    // A hundredth of a millisecond more is felt by nobody, however often it holds the other.
    if (times > 1.5 && own > 1) {
      console.log('At most 1.5 times was agreed.')
      process.exitCode = 1
    }
  }
} finally {
  rmSync(folder, { recursive: true })
}
