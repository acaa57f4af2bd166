import { expect, it, vi } from 'vitest'
import { KEEP_FILE } from '../../net/keep/file'
import { forgetKept, keptPendingCount } from '../../net/keep/store'
import { documents } from '../../platform/files'
import { customers, database } from '../database'
import { wipeLocalShop } from './wipeLocalShop'

it('leaves nothing of the shop in the files, even when it is cut short, and keeps the theme', async () => {
  await database.write(async (block) => {
    customers.create({ name: 'Meena' })
    await block.kv.set('theme_pref', 'dark')
    await block.kv.set('cursor', '1')
  })
  await documents.write('held-bills.json', '{}')
  await forgetKept()
  // Cut off by a dying phone: put aside, with what was waiting in it.
  await documents.write(KEEP_FILE, '{"v":1,"shops":{"shop":{"queue":[')
  await keptPendingCount()

  const dying = vi.spyOn(database, 'write').mockRejectedValueOnce(new Error('no power'))
  await expect(wipeLocalShop()).rejects.toThrow('no power')
  dying.mockRestore()
  expect(await documents.list('')).toEqual([])

  await wipeLocalShop()
  expect(await customers.query().count()).toBe(0)
  expect([await database.kv.get('theme_pref'), await database.kv.get('cursor')]).toEqual([
    'dark',
    null,
  ])
  await database.reset()
})
