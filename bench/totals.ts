/*
 * Times the totals of a bill of 100 lines against two libraries, and ends with exit code 1 if the
 * smaller lead is less than 100 times. The application's own code is bundled in memory and
 * imported from there; the libraries are installed in a folder of their own at first use. Before a
 * library is timed, its figures must equal ours to the paisa, so that only equal work is compared.
 */
import { execFileSync } from 'node:child_process'
import { existsSync } from 'node:fs'
import { join } from 'node:path'
import { build } from 'esbuild'
import type * as pricing from '../src/billing/computeInvoiceLines'
import type { LineInput } from '../src/billing/computeLine'
import { median } from './lib/median'

// The totals of a long bill are worked out anew at every key: how long that takes, beside the two
// libraries that such arithmetic is usually done with.
const LINES = 100
const ROUNDS = 25
const ROUND_MS = 40
const WANTED = 100

/**
 * Five figures for each line and four for the bill, in the order in which ourPaise lists them. The
 * results are compared as text, so another order would count as other paise.
 */
type Reckon = (lines: readonly LineInput[]) => { items: number[][]; bill: number[] }

/**
 * The presence of node_modules is all that is checked: after a change of the libraries' versions
 * that folder has to be deleted before they are installed anew.
 */
async function installed(): Promise<{ dineroBill: Reckon; decimalBill: Reckon }> {
  const folder = join(import.meta.dirname, 'money')
  if (!existsSync(join(folder, 'node_modules'))) {
    execFileSync('npm', ['ci', '--no-audit', '--no-fund'], { cwd: folder, stdio: 'inherit' })
  }
  return import(join(folder, 'peers.mjs')) as ReturnType<typeof installed>
}

/** In one file, as it is shipped and as the libraries come. */
async function shipped(): Promise<typeof pricing> {
  const { outputFiles } = await build({
    entryPoints: [join(import.meta.dirname, '../src/billing/computeInvoiceLines.ts')],
    bundle: true,
    format: 'esm',
    write: false,
  })
  // A module in a data: URL has no folder from which to resolve relative imports, so everything
  // must be in the one bundle. Base64 spares the code any escaping.
  const code = Buffer.from(outputFiles[0]?.contents ?? []).toString('base64')
  return import(`data:text/javascript;base64,${code}`) as ReturnType<typeof shipped>
}
const { computeInvoiceLines } = await shipped()

const lines: readonly LineInput[] = Array.from({ length: LINES }, (_, i) => ({
  qtyMillis: i % 4 === 0 ? 1250 + i : 1000 * (1 + (i % 5)),
  unitPricePaise: 1999 + 137 * i,
  discountBps: i % 3 === 0 ? 250 + i : 0,
  gstRateBps: [0, 500, 1800, 4000][i % 4] ?? 0,
}))

const ours = () => computeInvoiceLines(lines, [], {}, false, null)

function ourPaise(): ReturnType<Reckon> {
  const { items, bill } = ours()
  return {
    items: items.map((line) => [
      line.grossPaise,
      line.discountPaise,
      line.taxablePaise,
      line.taxPaise,
      line.totalPaise,
    ]),
    bill: [bill.taxablePaise, bill.taxPaise, bill.discountPaise, bill.totalPaise],
  }
}

/** Microseconds for one bill. */
function time(work: () => unknown): number {
  // Works in tens until 40 ms have passed, so that reading the clock weighs little: 4,000 bills in
  // 40 ms are 10 µs each.
  let bills = 0
  const start = performance.now()
  let now = start
  while (now - start < ROUND_MS) {
    for (let i = 0; i < 10; i++) work()
    bills += 10
    now = performance.now()
  }
  return (1000 * (now - start)) / bills
}

const { dineroBill, decimalBill } = await installed()
const peers = { 'dinero.js': () => dineroBill(lines), 'decimal.js': () => decimalBill(lines) }
const timed = Object.entries(peers).map(([name, reckon]) => {
  if (JSON.stringify(reckon()) !== JSON.stringify(ourPaise())) {
    throw new Error(`${name} comes to other paise`)
  }
  // In turns, so that a busy machine slows both; the first rounds only warm up.
  const rounds = Array.from({ length: ROUNDS }, () => [time(ours), time(reckon)] as const).slice(3)
  // Three of the 25 rounds are dropped, so these are medians of 22. The lead is the median of each
  // round's own ratio, in which both sides met the same load.
  const own = median(rounds.map(([mine]) => mine))
  const other = median(rounds.map(([, peer]) => peer))
  const times = median(rounds.map(([mine, peer]) => peer / mine))
  console.log(
    `${LINES} lines: ${own.toFixed(1)} µs, ${name} ${other.toFixed(0)} µs: ${times.toFixed(0)} times faster`,
  )
  return times
})
// The faster of the two libraries decides, because the lead over it is the smallest.
if (Math.min(...timed) < WANTED) {
  console.log(`At least ${WANTED} times was agreed.`)
  process.exitCode = 1
}
