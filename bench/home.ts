/*
 * Writes a year of bills and payments into a SQLite file through the application's own store, then
 * times the home screen's queries on it and the same sums on a second, plain connection. After
 * that it keeps three queries under observation and times how long a new sale takes to be
 * reported. The first figures and the figures after a sale must stay within WANTED_MS; the whole
 * screen is only printed.
 */
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { DatabaseSync } from 'node:sqlite'
import { indiaDay, startOfDay } from '../src/billing/indiaDay'
import {
  receivedOn,
  moneyOfNamed,
  moneySince,
  newestBills,
  salesOn,
  salesUpTo,
} from '../src/books/reports/screens/home/homeQueries'
import { openSqlite } from '../src/store/drivers/sqlite.node.js'
import { openDatabase } from '../src/store/openDatabase'
import { median } from './lib/median'

// The owner opens the application in the morning: how long the home screen waits for the figures of a
// big shop, beside the same sums in plain SQL; and how long for them after a new sale.
const BILLS = 50_000
const ROUNDS = 15
const WANTED_MS = 100
const DAY = 86_400_000
const TODAY = '2027-04-01'
const END = startOfDay(TODAY) + DAY

const folder = mkdtempSync(join(tmpdir(), 'bench-'))
try {
  const file = join(folder, 'shop.db')
  const database = openDatabase(openSqlite(file))
  const [bills, payments] = [database.collection('invoices'), database.collection('payments')]
  // A year's, the last of them just now.
  const soldAt = (i: number) => END - DAY / 2 - (BILLS - 1 - i) * 600_000
  // Sales lie ten minutes apart, counted back from noon of TODAY. Bill 49,999 falls at 12:00 and
  // the 72 before it reach back to midnight, so the day has 73 bills. Totals repeat after 900
  // bills: bill 901 comes to 100 paise, like bill 1.
  const bill = (i: number) => ({
    id: `bill-${i}`,
    server_id: `bill-${i}`,
    customer_id: `customer ${i % 500}`,
    invoice_number: `INV/${i}`,
    invoice_date: soldAt(i),
    total_paise: 100 * (i % 900),
    is_estimate: false,
    sync_status: 'synced',
  })
  await database.write(() => {
    for (let i = 0; i < BILLS; i++) {
      bills.create(bill(i))
      payments.create({
        server_id: `payment-${i}`,
        received_at: soldAt(i),
        amount_paise: 100 * (i % 900),
        contact_id: `customer ${i % 500}`,
        status: 'MATCHED',
        sync_status: '',
        source: 'CASH',
        allocations: JSON.stringify([{ invoiceId: `bill-${i}`, amountPaise: 100 * (i % 900) }]),
      })
    }
  })

  // Opened on the same file once the records are written, so both sides read the same rows.
  const plain = new DatabaseSync(file)
  const today = plain.prepare(
    'SELECT count(*), sum(total_paise) FROM invoices WHERE deleted_at IS NULL AND invoice_date >= ? AND invoice_date < ?',
  )
  // Each bill has a moment of its own, so grouping by date still returns a row for each of the
  // 4,249 bills in these 30 days. The end is left out of the range, the start belongs to it.
  const month = plain.prepare(
    "SELECT invoice_date, sum(total_paise) FROM invoices WHERE deleted_at IS NULL AND sync_status = 'synced' AND is_estimate = 0 AND invoice_date >= ? AND invoice_date < ? GROUP BY 1",
  )
  const sqlite = () => [today.all(END - DAY, END), month.all(END - 30 * DAY, END)]

  const firstFigures = () =>
    Promise.all([salesOn(bills, TODAY).fetch(), salesUpTo(bills, TODAY).fetch()])
  // The payment queries need the newest bills as their input, so the steps run one after another
  // and their times add up.
  const wholeScreen = async () => {
    await firstFigures()
    const newest = await newestBills(bills).fetch()
    await receivedOn(payments, TODAY).fetch()
    await moneyOfNamed(payments, newest, () => true).fetch()
    await moneySince(payments, newest).fetch()
  }
  const time = async (work: () => unknown) => {
    const start = performance.now()
    await work()
    return performance.now() - start
  }
  const rounds: [number, number, number][] = []
  // In turns, so that a busy machine slows all.
  for (let i = 0; i < ROUNDS; i++) {
    rounds.push([await time(firstFigures), await time(sqlite), await time(wholeScreen)])
  }
  // The positions follow the order of the tuple pushed above: first figures, plain SQL, whole
  // screen.
  const [first, alone, all] = [0, 1, 2].map((at) => median(rounds.map((round) => round[at] ?? 0)))

  // Does nothing until a round puts its own resolve here, because the observer may report before
  // any sale is timed.
  let told: () => void = () => undefined
  const stops = [
    salesOn(bills, TODAY).observe(() => told()),
    salesUpTo(bills, TODAY).observe(() => undefined),
    newestBills(bills).observe(() => undefined),
  ]
  await wholeScreen()
  const sales: number[] = []
  for (let i = 0; i < ROUNDS; i++) {
    // The promise is set up before the write, so a report that comes while the write is still
    // running is not missed.
    const heard = new Promise<void>((resolve) => (told = resolve))
    sales.push(
      await time(async () => {
        // Takes the date of the last bill, noon of TODAY, so it belongs to the day whose observer
        // ends the wait. Only the id is new.
        await database.write(() => void bills.create({ ...bill(BILLS - 1), id: `new-${i}` }))
        await heard
      }),
    )
  }
  for (const stop of stops) stop()
  const afterSale = median(sales)
  const words = (ms = Number.NaN) => `${ms.toFixed(1)} ms`
  console.log(
    `${BILLS} bills on ${indiaDay(soldAt(0))} and later: first figures ${words(first)}, SQLite alone ${words(alone)}; the whole screen ${words(all)}; after a new sale ${words(afterSale)}`,
  )
  // When a median is above the limit the process still finishes and cleans up, but with exit code
  // 1.
  if (Math.max(first ?? 0, afterSale) > WANTED_MS) {
    console.log(`At most ${WANTED_MS} ms was agreed.`)
    process.exitCode = 1
  }
} finally {
  rmSync(folder, { recursive: true })
}
