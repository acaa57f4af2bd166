/*
 * Exercises both ways of emptying the phone: one that removes everything even after an interrupted
 * first try, and one that gives way to unsent work. Both run against the real database and files,
 * and only the power loss is faked.
 */
import { expect, it, vi } from 'vitest'
import { KEEP_FILE } from '#/net/keep/file'
import { forgetKept, keptPendingCount } from '#/net/keep/store'
import { documents } from '#/platform/files'
import { customers, database, invoices } from '../database'
import { wipeLocalShop, wipeSentShop } from './wipeLocalShop'

it('leaves nothing of the shop in the files, even when it is cut short, and keeps the theme', async () => {
  await database.write(async (block) => {
    customers.create({ name: 'Meena' })
    await block.kv.set('theme_pref', 'dark')
    await block.kv.set('cursor', '1')
  })
  await documents.write('held-bills.json', '{}')
  await documents.write('whatever-comes-next.json', '{}')
  await forgetKept()
  // Cut off by a dying phone: put aside, with what was waiting in it.
  await documents.write(KEEP_FILE, '{"v":1,"shops":{"shop":{"queue":[')
  await keptPendingCount()

  // Only the next database write fails. The files are removed before that write, so none is left
  // although the wipe rejects.
  const dying = vi.spyOn(database, 'write').mockRejectedValueOnce(new Error('no power'))
  await expect(wipeLocalShop()).rejects.toThrow('no power')
  dying.mockRestore()
  expect(await documents.list('')).toEqual([])

  // A second run finishes what the first could not: records and the sync cursor go, the theme
  // stays.
  await wipeLocalShop()
  expect(await customers.query().count()).toBe(0)
  expect([await database.kv.get('theme_pref'), await database.kv.get('cursor')]).toEqual([
    'dark',
    null,
  ])
  await database.reset()
})

it('keeps a bill that is saved while a phone with nothing to send is being emptied', async () => {
  // Not awaited, so the bill is saved while the wipe is still under way.
  const emptied = wipeSentShop()
  await database.write(() => invoices.create({ sync_status: 'pending' }))
  expect([await emptied, await invoices.query().count()]).toEqual([false, 1])
  await database.write(async () => {
    for (const bill of await invoices.query().fetch()) bill.update({ sync_status: 'synced' })
  })
  expect([await wipeSentShop(), await invoices.query().count()]).toEqual([true, 0])
})
