/*
 * Checks that openAgain recovers from a connection that stops answering, once during a plain read
 * and once in the middle of a sale. The file is a real one in a temporary folder, because a
 * database in memory would be empty when opened again. The test arms a failure through the shared
 * state by a pattern for the SQL, and the same state counts the openings.
 */
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, it, onTestFinished } from 'vitest'
import { openDatabase } from '../openDatabase'
import type { Driver } from '../engine/driver'
import { openAgain } from './openAgain'
import { openSqlite } from './sqlite.node'

/** A browser's file: once a read of it was broken off, its connection answers nothing any more. */
function breakingFile() {
  const folder = mkdtempSync(join(tmpdir(), 'again-'))
  onTestFinished(() => rmSync(folder, { recursive: true }))
  // This pattern matches no statement, so nothing breaks until the test sets another.
  const state = { opened: 0, breaksAt: /^$/ }
  const open = async (): Promise<Driver> => {
    const file = await openSqlite(join(folder, 'shop.db'))
    state.opened++
    let isBroken = false
    const answer = <R>(sql: string, work: () => Promise<R>): Promise<R> => {
      isBroken ||= state.breaksAt.test(sql)
      if (!isBroken) return work()
      // Disarmed at once, so that only this connection stays broken and the next one works.
      state.breaksAt = /^$/
      throw new Error('Error finalizing statement')
    }
    return {
      all: async (sql, values) => answer(sql, () => file.all(sql, values)),
      run: async (sql, values) => answer(sql, () => file.run(sql, values)),
      close: () => file.close(),
    }
  }
  return { state, open }
}

it('goes on with a file whose connection broke, without half of what was being saved', async () => {
  const { state, open } = breakingFile()
  const database = openDatabase(openAgain(open))
  const bills = database.collection('invoices')
  const sell = () =>
    database.write(async () => {
      const { id } = bills.create({ total_paise: 100 })
      await bills.query().count()
      database.collection('invoice_lines').create({ invoice_id: id })
    })
  await sell()
  const told: number[] = []
  const stop = bills
    .query()
    .total('total_paise')
    .observe((total) => told.push(total.total_paise))
  await expect.poll(() => told).toEqual([100])

  state.breaksAt = /^SELECT/
  // Outside a block the read is repeated on the new connection, and the caller notices nothing.
  expect(await bills.query().count()).toBe(1)

  // By now the bill is written but not committed; the sale must be refused whole, not continued on
  // a new connection.
  state.breaksAt = /INTO "invoice_lines"/
  await expect(sell()).rejects.toThrow('finalizing')
  await sell()
  // Two sales succeeded, and the file was opened at the start, after the broken read and after the
  // broken sale.
  expect([await bills.query().count(), state.opened]).toEqual([2, 3])
  expect(await database.collection('invoice_lines').query().count()).toBe(2)
  // The observer outlives both reopenings and is never told a total with the refused bill in it.
  await expect.poll(() => told).toEqual([100, 200])
  stop()
  await database.close()
})
