/*
 * Writes 500 names to a database on disk, removes them with `reset` and `scrub`, and searches the
 * raw bytes of the folder's files for what is left.
 */
import { mkdtempSync, readdirSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, it, onTestFinished } from 'vitest'
import { openSqlite } from '../drivers/sqlite.node'
import { openDatabase } from '../openDatabase'

it('leaves nothing of removed records on the disk', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'scrub-'))
  onTestFinished(() => rmSync(folder, { recursive: true }))
  const database = openDatabase(openSqlite(join(folder, 'shop.db')))
  const filesWith = (text: string) =>
    readdirSync(folder).filter((file) => readFileSync(join(folder, file)).includes(text))
  await database.write(() => {
    for (let i = 0; i < 500; i++) database.collection('customers').create({ name: `Meena ${i}` })
  })
  // Shows that names can be found as plain bytes; otherwise the empty result below would prove
  // nothing.
  expect(filesWith('Meena 77')).not.toEqual([])
  await database.reset()
  await database.scrub()
  expect(filesWith('Meena')).toEqual([])
  await database.close()
})
