/*
 * Runs the browser's SQLite under Node on a simulated disk that can be told to fail, and checks
 * that the books hold exactly what was reported as saved. The disk lies under the patched file
 * layer, on which come SQLite, browserFile and the application's database; openTill builds this
 * stack anew each time. Opening a disk or its copy again plays a restart, since the new SQLite
 * knows only what is in the files.
 */
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { BrowserDisk } from '#test/BrowserDisk'
import { afterAll, expect, it, vi } from 'vitest'
import { LAYER } from '../../../scripts/bundle/fileLayer.cjs'
import { ROOT } from '../../../scripts/packages.mjs'
import type { Driver, SqlRow, SqlValue } from '../engine/driver'
import { openDatabase } from '../openDatabase'
import { browserFile } from './browserFile'
import { answerInCodes, type FileLayer } from './fileLayer'

interface Sqlite {
  vfs_register(layer: FileLayer, isDefault: boolean): void
  open_v2(file: string): Promise<number>
  statements(file: number, sql: string): AsyncIterable<number>
  bind_collection(statement: number, values: readonly SqlValue[]): void
  column_names(statement: number): string[]
  step(statement: number): Promise<number>
  row(statement: number): SqlValue[]
}

type Start = (how: {
  instantiateWasm: (needs: WebAssembly.Imports, done: (made: WebAssembly.Instance) => void) => void
}) => Promise<object>

// The browser's own SQLite runs here, too.
const ROW = 100
const FILE = join(ROOT, LAYER)
const beside = (name: string) => import(/* @vite-ignore */ join(FILE, '..', name))
const { AccessHandlePoolVFS: Layer } = (await import(/* @vite-ignore */ FILE)) as {
  AccessHandlePoolVFS: {
    prototype: FileLayer
    create(name: string, on: object): Promise<FileLayer>
  }
}
const { default: start } = (await beside('wa-sqlite.js')) as { default: Start }
const { Factory: asked } = (await beside('sqlite-api.js')) as { Factory: (on: object) => Sqlite }
/**
 * Compiled once, but instantiated for each opening: every SQLite gets memory of its own and cannot
 * answer from what an earlier one had cached.
 */
const wasm = new WebAssembly.Module(readFileSync(join(FILE, '../wa-sqlite.wasm')))
// Patched once on the prototype, which all layers created below share; a second call would wrap
// the wrappers.
answerInCodes(Layer.prototype)
afterAll(() => void vi.unstubAllGlobals())

async function openSqlite(disk: BrowserDisk): Promise<Driver> {
  // The disk reaches the layer only through this global. There is an await before Layer.create, so
  // two openings must not overlap.
  vi.stubGlobal('navigator', { storage: disk })
  const module = await start({
    instantiateWasm: (needs, done) => done(new WebAssembly.Instance(wasm, needs)),
  })
  const sqlite = asked(module)
  sqlite.vfs_register(await Layer.create('files', module), true)
  const file = await sqlite.open_v2('shop.db')
  const all = async (sql: string, values: readonly SqlValue[] = []) => {
    const rows: SqlRow[] = []
    for await (const statement of sqlite.statements(file, sql)) {
      sqlite.bind_collection(statement, values)
      const names = sqlite.column_names(statement)
      while ((await sqlite.step(statement)) === ROW) {
        const row = sqlite.row(statement)
        rows.push(Object.fromEntries(names.map((name, i) => [name, row[i] ?? null])))
      }
    }
    return rows
  }
  return {
    all,
    async run(sql, values) {
      await all(sql, values)
    },
    close: async () => {},
  }
}

const LINES = 3

/**
 * Waits until the database is open, so that a failure set up afterwards hits the sale and not the
 * opening.
 */
async function openTill(disk: BrowserDisk) {
  const database = openDatabase(browserFile(await openSqlite(disk)))
  await database.opened
  const [bills, lines] = [database.collection('invoices'), database.collection('invoice_lines')]
  const lookAtList = () => database.collection('customers').query().fetch()
  return {
    // The reads stand between the bill and its lines on purpose: a failure there finds the block
    // half done. What is passed as meanwhile runs at that point, too.
    sell: (notes = '', meanwhile = () => {}) =>
      database.write(async () => {
        const { id } = bills.create({ notes })
        await bills.query().count()
        meanwhile()
        // Whoever looks at a list during a sale is told for himself that it cannot be read.
        await lookAtList().catch(() => undefined)
        for (let i = 0; i < LINES; i++) lines.create({ invoice_id: id })
      }),
    keep: (value: string) => database.kv.set('kept', value),
    books: async () => [
      await bills.query().count(),
      await lines.query().count(),
      await database.kv.get('kept'),
    ],
  }
}

const succeeds = (work: Promise<unknown>) =>
  work.then(
    () => true,
    () => false,
  )

// The file layer tries a read three times, so two failures in a row go unnoticed and the third is
// told. Writes and flushes are not tried again there, so one failure is enough.
it.each([
  { deed: 'write', times: 1, isTold: true },
  { deed: 'write', times: Infinity, isTold: true },
  { deed: 'flush', times: 1, isTold: true },
  { deed: 'flush', times: Infinity, isTold: true },
  { deed: 'read', times: 2, isTold: false },
  { deed: 'read', times: 3, isTold: true },
  { deed: 'read', times: 2, isTold: false, error: null },
  { deed: 'read', times: 3, isTold: true, error: null },
] as const)('what is saved is there whole, and what is refused is not: %o', async (kind) => {
  const before = new BrowserDisk()
  const first = await openTill(before)
  await first.sell()
  await first.keep('before')

  let refusals = 0
  // Each round lets one more operation pass before the failure, until a round ends without
  // reaching it. So every step of the sale and of the kept value is hit once.
  for (let after = 0, hasBroken = true; hasBroken; after++) {
    const disk = before.copy()
    const till = await openTill(disk)
    disk.breakOff(kind.deed, { ...kind, after })
    const isSold = await succeeds(till.sell())
    const isKept = await succeeds(till.keep('now'))
    hasBroken = disk.mend()
    if (!isSold || !isKept) refusals++

    // One bill was there before. A sale that succeeded makes it 2 bills and 6 lines; a refused one
    // must leave 1 and 3.
    const sold = isSold ? 2 : 1
    const restarted = await openTill(disk.copy())
    const books = [sold, sold * LINES, isKept ? 'now' : 'before']
    expect(await restarted.books(), `after ${after}`).toEqual(books)

    // The same till, not reopened, has to save again once the disk is mended: after a refused sale
    // 2 bills and 6 lines, otherwise 3 and 9.
    await till.sell()
    await till.keep('later')
    const later = await openTill(disk)
    expect(await later.books()).toEqual([sold + 1, (sold + 1) * LINES, 'later'])
  }
  // Also fails when a read that was saved by another try is reported after all.
  expect(refusals > 0).toBe(kind.isTold)
})

// Both ways in which a browser tells that there is no room: by an error of this name, or without
// throwing anything.
it.each(['QuotaExceededError', null])(
  'a full disk is told a thousand times, and the next sale is saved as soon as there is room: %s',
  async (error) => {
    const disk = new BrowserDisk()
    const till = await openTill(disk)
    disk.breakOff('write', { error })
    for (let i = 0; i < 1000; i++) await expect(till.sell()).rejects.toThrow('is full')
    disk.mend()
    await till.sell()
    const later = await openTill(disk)
    expect(await later.books()).toEqual([1, LINES, null])
  },
)

it('a write that breaks off while somebody reads leaves no half of a long sale', async () => {
  const disk = new BrowserDisk()
  const till = await openTill(disk)
  const breakOff = () => disk.breakOff('write', { times: 1 })
  // About four million characters, enough for SQLite to want to write pages out early when the
  // list is read, had browserFile not turned that off. The failure is armed just before that read.
  await expect(till.sell('long'.repeat(2 ** 20), breakOff)).rejects.toThrow()
  expect(await till.books()).toEqual([0, 0, null])
})
