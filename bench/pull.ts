/*
 * Times how long 100,000 items take from ready-made server answers into a database file, first
 * through the project's application, then through WatermelonDB. The pages are built as JSON text
 * before either clock starts, so both sides take in the same strings. The application asks for
 * them through a fetch that answers from memory, while WatermelonDB is handed them one after
 * another. Each side must end with the full count, or the run throws.
 */
import { execFileSync } from 'node:child_process'
import { existsSync, mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { buildApplication } from '../scripts/soak/bundle'
import { inRealTime, OWNER_TOKEN } from '../scripts/soak/inRealTime'
import { openSqlite } from '../src/store/drivers/sqlite.node.js'

// A big shop signs in on a new phone: how long its items take from the server's pages to the disk.
const RECORDS = 100_000
/**
 * Must divide RECORDS, since the number of pages is their quotient: 1500 records would give one
 * page and lose 500.
 */
const PAGE = 1000

const item = (i: number) => ({
  id: `server-${i}`,
  name: `Item ${i}`,
  hsnCode: '1006',
  unit: 'PCS',
  sellingPricePaise: i * 100,
  purchasePricePaise: i * 80,
  mrpPaise: i * 110,
  defaultGstRateBps: 500,
  barcode: String(8_900_000_000_000 + i),
  sku: `SKU-${i}`,
  aliases: 'chawal, rice',
  isGstExempt: false,
  isActive: true,
  gstRateSlabs: null,
  updatedAt: '2026-12-22T06:00:00.000Z',
})

/** The answers as they come over the line. */
const pages = Array.from({ length: RECORDS / PAGE }, (_, page) =>
  JSON.stringify({
    changes: { products: Array.from({ length: PAGE }, (_, i) => item(page * PAGE + i)) },
    nextCursor: { since: '2026-12-22T06:00:00.000Z', sinceId: String(page + 1) },
    hasMore: page + 1 < RECORDS / PAGE,
  }),
)

async function ours(file: string): Promise<number> {
  const start = await buildApplication()
  const app = start({
    ...inRealTime(() => openSqlite(file)),
    // Stands in for the server. A first request without sinceId gets page 0, whose cursor says 1
    // and so leads to pages[1]; the last page says hasMore is false. Other addresses get an empty
    // list.
    fetch: async (url) => {
      const page = /sinceId=(\d+)/.exec(url)?.[1] ?? 0
      return new Response(url.includes('/sync/changes') ? pages[Number(page)] : '[]')
    },
    console: { warn: () => undefined, error: console.error },
  })
  await app.setSession(OWNER_TOKEN, 'refresh')
  // The session and the opened database come before the clock, so that signing in and opening are
  // not counted.
  await app.database.opened
  const began = performance.now()
  await app.syncNow()
  // A pass takes in so many pages and leaves the others to the next, which follows by itself.
  while (app.isSyncBusy()) await new Promise((done) => setTimeout(done, 10))
  if ((await app.products.query().count()) !== RECORDS) throw new Error('Not everything came in')
  return performance.now() - began
}

async function watermelon(file: string): Promise<number> {
  const folder = join(import.meta.dirname, 'watermelon')
  if (!existsSync(join(folder, 'node_modules'))) {
    execFileSync('npm', ['ci', '--no-audit', '--no-fund'], { cwd: folder, stdio: 'inherit' })
  }
  const { openItems } = (await import(join(folder, 'items.mjs'))) as {
    openItems: (file: string) => Promise<{
      pull: (page: string) => Promise<void>
      count: () => Promise<number>
    }>
  }
  const shop = await openItems(file)
  const began = performance.now()
  // One page at a time, in order, as the application's cursor also walks them.
  for (const page of pages) await shop.pull(page)
  const took = performance.now() - began
  if ((await shop.count()) !== RECORDS) throw new Error('WatermelonDB has not taken in everything')
  return took
}

const folder = mkdtempSync(join(tmpdir(), 'bench-'))
try {
  const own = await ours(join(folder, 'ours.db'))
  const peer = await watermelon(join(folder, 'watermelon.db'))
  console.log(
    `${RECORDS} items pulled: ${(own / 1000).toFixed(1)} s, WatermelonDB ${(peer / 1000).toFixed(1)} s: ${(peer / own).toFixed(1)} times faster`,
  )
  // Here a larger ratio is better: if the application needs 2 s, WatermelonDB must need at least
  // 6. Setting exitCode rather than exiting lets the folder still be removed.
  if (peer < 3 * own) {
    console.log('At least 3 times was agreed.')
    process.exitCode = 1
  }
} finally {
  rmSync(folder, { recursive: true })
}
process.exit()
