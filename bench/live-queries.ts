/*
 * Times saves to a database with no lists open against saves to one with a hundred, and prints the
 * ratio. Each store sits behind the same Shop interface, so measure takes this project's store and
 * WatermelonDB through the same steps. It opens two files per store, waits until the lists have
 * had their first call, then saves to both in alternating rounds. The project's own ratio sets the
 * exit code; the other is printed for comparison.
 */
import { execFileSync } from 'node:child_process'
import { existsSync, mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { eq, sortBy, take } from '../src/store/clauses'
import { openSqlite } from '../src/store/drivers/sqlite.node.js'
import { openDatabase } from '../src/store/openDatabase'
import { median } from './lib/median'

// What it costs to save a bill while a hundred lists are open that it does not concern: each
// shows the last twenty bills of another customer.
const LISTS = 100
const SAVES = 10
const ROUNDS = 100

interface Shop {
  watch(customer: string, tell: () => void): void
  save(customer: string, date: number): Promise<void>
  count(): Promise<number>
}

async function openOurs(file: string): Promise<Shop> {
  const database = openDatabase(openSqlite(file))
  const bills = database.collection('invoices')
  return {
    watch(customer, tell) {
      bills
        .query(eq('customer_id', customer), sortBy('invoice_date', 'falling'), take(20))
        .observe(tell)
    },
    async save(customer, date) {
      await database.write(() => {
        bills.create({ customer_id: customer, invoice_date: date, total_paise: 100 })
      })
    },
    count: () => bills.query().count(),
  }
}

async function openWatermelon(file: string): Promise<Shop> {
  const folder = join(import.meta.dirname, 'watermelon')
  // npm ci runs when node_modules is absent, before the import below needs it and before any
  // timing starts.
  if (!existsSync(join(folder, 'node_modules'))) {
    execFileSync('npm', ['ci', '--no-audit', '--no-fund'], { cwd: folder, stdio: 'inherit' })
  }
  const { openShop } = (await import(join(folder, 'shop.mjs'))) as {
    openShop: (file: string) => Promise<Shop>
  }
  return openShop(file)
}

/** Opens the lists and waits until each has been told its first records. */
async function watched(shop: Shop): Promise<Shop> {
  // resolve itself is the observer: its first call settles the promise and later calls do nothing.
  // Waiting here keeps the first reads out of the timed saves.
  await Promise.all(
    Array.from(
      { length: LISTS },
      (_, i) => new Promise<void>((resolve) => shop.watch(`customer ${i}`, resolve)),
    ),
  )
  return shop
}

async function saves(shop: Shop): Promise<number> {
  const start = performance.now()
  for (let i = 0; i < SAVES; i++) await shop.save('someone else', i)
  // Lists that are still being read again belong to the cost.
  await shop.count()
  return (performance.now() - start) / SAVES
}

async function measure(name: string, open: (file: string) => Promise<Shop>): Promise<number> {
  const alone = await open(join(folder, `${name}-alone.db`))
  const busy = await watched(await open(join(folder, `${name}-busy.db`)))
  const rounds: { without: number; withLists: number }[] = []
  // In turns, so that a disk which slows down slows both.
  for (let round = 0; round <= ROUNDS; round++) {
    rounds.push({ without: await saves(alone), withLists: await saves(busy) })
  }
  const warm = rounds.slice(1)
  const without = median(warm.map((round) => round.without))
  const withLists = median(warm.map((round) => round.withLists))
  // The median of the rounds' ratios, not the ratio of the two medians. Rounds of 1 and 2, 2 and
  // 2, 4 and 12 ms give 2 here, though both medians are 2 and would give 1.
  const ratio = median(warm.map((round) => round.withLists / round.without))
  console.log(
    `${name.padEnd(11)} ${without.toFixed(2)} ms a bill, ${withLists.toFixed(2)} ms with ${LISTS} lists open: ${ratio.toFixed(2)} times`,
  )
  return ratio
}

const folder = mkdtempSync(join(tmpdir(), 'bench-'))
try {
  const ours = await measure('ours', openOurs)
  await measure('WatermelonDB', openWatermelon)
  if (ours > 1.1) {
    console.log('Open lists must not slow down a sale: at most 1.10 times was agreed.')
    process.exitCode = 1
  }
} finally {
  rmSync(folder, { recursive: true })
}
// Without an argument this keeps the exitCode set above, and it ends the process even while
// databases are open.
process.exit()
