/*
 * Starts a second Node process that saves one bill, stalls inside the `write` of another and is
 * killed there. The same file is then opened here, and one invoice with one line must be left: two
 * would mean that unfinished work was kept, none that saved work was lost.
 */
import { spawn } from 'node:child_process'
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterEach, expect, it } from 'vitest'
import { openSqlite } from '../drivers/sqlite.node'
import { openDatabase } from '../openDatabase'

const folder = mkdtempSync(join(tmpdir(), 'killed-'))
afterEach(() => rmSync(folder, { recursive: true }))

/** Saves one bill, then ends up in the middle of the next. */
const CASHIER = `
  import { openSqlite } from './src/store/drivers/sqlite.node.ts'
  import { openDatabase } from './src/store/openDatabase.ts'
  const db = openDatabase(openSqlite(process.env.SHOP_FILE))
  const bill = () => {
    const { id } = db.collection('invoices').create({ total_paise: 100 })
    db.collection('invoice_lines').create({ invoice_id: id })
  }
  await db.write(bill)
  await db.write(async () => {
    bill()
    console.log(await db.collection('invoice_lines').query().count())
    setInterval(() => {}, 1000)
    await new Promise(() => {})
  })`

it('a bill that was saved outlives the end of the program, one that was under way leaves nothing', async () => {
  const file = join(folder, 'shop.db')
  const cashier = spawn(
    process.execPath,
    ['--import', 'tsx', '--input-type=module', '--eval', CASHIER],
    { env: { ...process.env, SHOP_FILE: file }, stdio: ['ignore', 'pipe', 'inherit'] },
  )
  // The output comes from inside the second `write`, after its count has been answered, so the
  // kill lands while that bill is under way.
  await new Promise((resolve, reject) => {
    cashier.stdout.once('data', resolve)
    cashier.once('exit', () => reject(new Error('It ended too early')))
  })
  // Listening starts before the kill, or the exit could pass unheard and the wait never end.
  const ended = new Promise((resolve) => cashier.once('exit', resolve))
  cashier.kill('SIGKILL')
  await ended

  const db = openDatabase(openSqlite(file))
  expect(await db.collection('invoices').query().count()).toBe(1)
  expect(await db.collection('invoice_lines').query().count()).toBe(1)
  await db.close()
})
