/*
 * Checks that the in-memory store, the database and the quick note agree on the last change of a
 * key, across fast changes, restarts, old notes and a refusing disk. Changes show in memory at
 * once and reach the database later, so the tests wait for `kvSaved` before they look there. A
 * restart is played by wiping the shop and putting rows or a note back before `hydrate`.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { quickNote } from '#/platform/quickNote'
import { database } from '#/store/database'
import { wipeLocalShop } from '#/store/owner/wipeLocalShop'
import { hydrate, kv, kvSaved } from './kv'

const KEY = 'ql.pos.cart.shop'

// The store lives at module level, so without the wipe one test's memory, note and rows would
// reach the next.
afterEach(wipeLocalShop)

test('the last change is what lasts, however fast the changes come', async () => {
  kv.setItem(KEY, 'soap')
  kv.setItem(KEY, 'soap, rice')
  expect(kv.getItem(KEY)).toBe('soap, rice')
  await kvSaved()
  kv.setItem(KEY, 'soap, rice, salt')
  kv.removeItem(KEY)
  // Read while the removal is on its way: the paid cart must stay away.
  await hydrate([KEY])
  expect(kv.getItem(KEY)).toBeNull()
  await kvSaved()
  expect(await database.kv.get(KEY)).toBeNull()
})

test('what somebody did is kept before whatever else waits for the database', async () => {
  const COPY = 'ql.pos.stores.shop'
  const sync = () =>
    database.write(async (block) => {
      await block.kv.get('cursor')
      return [await block.kv.get(KEY), await block.kv.get(COPY)]
    })
  // Three blocks are queued before either change. The first has begun and sees neither value;
  // `setItem` then passes the other two, while the copy, though asked for earlier, waits behind
  // all three.
  const found = [sync(), sync(), sync()]
  kv.setCopy(COPY, 'as on the server')
  kv.setItem(KEY, 'soap')
  expect(await Promise.all(found)).toEqual([
    [null, null],
    ['soap', null],
    ['soap', null],
  ])
})

test('what the database did not get any more is there after the start', async () => {
  await database.kv.set(KEY, 'soap')
  await database.kv.set('ql.pos.paid.shop', 'a sale')
  // The database has no time for these keys, which counts as 0, so the times 1 and 2 both win. A
  // null text stands for a removal, and the sale must not come back.
  const noted = { [KEY]: { at: 1, text: 'soap, rice' }, 'ql.pos.paid.shop': { at: 2, text: null } }
  quickNote.write(JSON.stringify(noted))
  await hydrate([KEY, 'ql.pos.paid.shop', 'ql.pos.upi'])
  expect([kv.getItem(KEY), kv.getItem('ql.pos.paid.shop')]).toEqual(['soap, rice', null])
  await kvSaved()
  expect(await database.kv.get(KEY)).toBe('soap, rice')
  await wipeLocalShop()
  expect(await quickNote.read()).toBeNull()
})

test('the first thing done after the start leaves what the last note still holds', async () => {
  quickNote.write(JSON.stringify({ [KEY]: { at: 1, text: 'soap, rice' } }))
  // This change comes before the old note was read. Writing a new note at once would erase the
  // soap and rice, so the old one is taken up first and both keys end up in it.
  kv.setItem('ql.floor.basket.shop', 'a kettle')
  await hydrate([])
  expect(JSON.parse((await quickNote.read()) ?? '')).toMatchObject({
    [KEY]: { text: 'soap, rice' },
    'ql.floor.basket.shop': { text: 'a kettle' },
  })
})

test('a note that a power cut left old brings back no cart that was paid', async () => {
  await hydrate([KEY])
  kv.setItem(KEY, 'soap')
  const old = (await quickNote.read()) ?? ''
  expect(old).toContain('soap')
  kv.setItem(KEY, 'paid')
  await kvSaved()
  // The value and its time are put back together: without the time row, the old note would look
  // newer than the database.
  const rows = [KEY, `${KEY}.at`]
  const kept = await Promise.all(rows.map((row) => database.kv.get(row)))
  // The next start knows what the database and the note have, and nothing else.
  await wipeLocalShop()
  for (const [i, row] of rows.entries()) await database.kv.set(row, kept[i] ?? '')
  quickNote.write(old)
  await hydrate([KEY])
  // The second change got a later time than the first, even within one millisecond, so the note
  // with the soap loses.
  expect(kv.getItem(KEY)).toBe('paid')
})

test('a refusal of the disk is told, and tried again', async () => {
  // Refuses until it is restored, since `kvSaved` itself tries a second time and a single refusal
  // would go unseen.
  const full = vi.spyOn(database, 'writeFirst').mockRejectedValue(new Error('no space left'))
  kv.setItem(KEY, 'soap')
  await expect(kvSaved()).rejects.toThrow('Free some space')
  full.mockRestore()
  // No new change is needed: the value is still in memory and marked as unsaved, so this call
  // writes it.
  await kvSaved()
  expect(await database.kv.get(KEY)).toBe('soap')
})

test('memory starts from the database, and goes with the shop', async () => {
  await database.kv.set(KEY, 'kept')
  expect(kv.getItem(KEY)).toBeNull()
  await hydrate([KEY])
  expect(kv.getItem(KEY)).toBe('kept')
  kv.setItem(KEY, 'changed')
  await wipeLocalShop()
  await hydrate([KEY])
  expect([kv.getItem(KEY), await database.kv.get(KEY)]).toEqual([null, null])
})
