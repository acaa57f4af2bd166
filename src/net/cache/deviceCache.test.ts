/*
 * Tests the device cache on the store from `#/platform/files`, along with the limiter and the keys
 * that name cached files. `openCache` gives a cache with a small cap and a clock that moves only
 * through `after`, so age and order of use are exact. The tests use different shop names, because
 * caches opened here share the same store.
 */
import { expect, it } from 'vitest'
import { cache } from '#/platform/files'
import { createDeviceCache } from './createDeviceCache'
import { createLimiter } from './createLimiter'
import { hashKey } from './hashKey'
import { documentKey } from './keys'

const bytes = (size: number) => async () => new Uint8Array(size)

function openCache(cap = 100) {
  let time = 1_000_000
  const kept = createDeviceCache(cache, { cap, now: () => time })
  return { kept, after: (ms: number) => void (time += ms) }
}

it('keeps a file fresh for its time and until the shop’s look changes', async () => {
  const { kept, after } = openCache()
  await kept.put('shop/1 a', 'bill', 'pdf', bytes(10))
  expect(await cache.list('ql-device-cache')).toContainEqual({ name: 'shop_1_a', isFolder: true })
  after(30_000)
  expect(await kept.get('shop/1 a', 'bill', 60_000)).toMatchObject({ size: 10, fresh: true })
  await kept.bumpLook('shop/1 a')
  expect(await kept.get('shop/1 a', 'bill', 60_000)).toMatchObject({ fresh: false })
  // Storing again takes on the current look, so from here only age can make the file stale.
  await kept.put('shop/1 a', 'bill', 'pdf', bytes(11))
  after(60_000)
  expect(await kept.get('shop/1 a', 'bill', 60_000)).toMatchObject({ size: 11, fresh: false })
  expect(await kept.bytes('shop/1 a')).toBe(11)
  expect(await kept.get('other', 'bill', 60_000)).toBeNull()
})

it('drops what was not used for longest, never what just came', async () => {
  const { kept, after } = openCache()
  for (const key of ['a', 'b', 'c']) {
    await kept.put('s', key, 'png', bytes(40))
    // Gives each file its own time of use, which settles the order of eviction.
    after(1)
  }
  // Three files of 40 make 120 against a cap of 100, so 'a', the oldest, had to go.
  expect(await Promise.all(['a', 'b', 'c'].map((key) => kept.get('s', key, 1)))).toMatchObject([
    null,
    { size: 40 },
    { size: 40 },
  ])
  // Larger than the whole cap: the others are removed, and the newcomer stays.
  await kept.put('s', 'huge', 'png', bytes(500))
  expect(await kept.bytes('s')).toBe(500)
})

it('downloads once for two who ask, and keeps nothing of a failure', async () => {
  const { kept } = openCache()
  let downloads = 0
  // The array's length is the number of the download, so a second download would give a file of
  // another size.
  const download = async () => new Uint8Array(++downloads)
  const [one, other] = await Promise.all([
    kept.put('t', 'x', 'pdf', download),
    kept.put('t', 'x', 'pdf', download),
  ])
  expect([one, downloads]).toEqual([other, 1])
  await expect(kept.put('t', 'y', 'pdf', bytes(0))).rejects.toThrow('empty file')
  expect(await kept.get('t', 'y', 1)).toBeNull()

  await kept.putText('t', 'page', '{"a":"क"}')
  // A second cache starts with no index in memory and has to read the one that was saved.
  const { kept: afterRestart } = openCache()
  expect(await afterRestart.getText('t', 'page', 1)).toMatchObject({ text: '{"a":"क"}' })
  await afterRestart.keepOnly('s')
  expect(await afterRestart.getText('t', 'page', 1)).toBeNull()
})

it('runs so many tasks at once, and the next one after a failure', async () => {
  const limited = createLimiter(2)
  let [running, most] = [0, 0]
  const task = async (fails: boolean) => {
    most = Math.max(most, ++running)
    // Yields while the task still counts as running, so that others get the chance to overlap with
    // it.
    await Promise.resolve()
    running--
    if (fails) throw new Error('no')
  }
  const done = await Promise.allSettled(
    [true, false, true, false, false].map((f) => limited(() => task(f))),
  )
  expect(done.map(({ status }) => status === 'fulfilled')).toEqual([false, true, false, true, true])
  expect(most).toBe(2)
})

it('names a document by all that changes its looks', () => {
  const bill = { kind: 'pdf', documentType: 'INVOICE', id: '7', stamp: 's', printFormat: 'A4' }
  expect(documentKey(bill)).toBe('pdf|INVOICE|7|s|A4|shop|-|-')
  expect(documentKey({ ...bill, template: 'MODERN', copies: ['A', 'B'], width: 1000 })).toBe(
    'pdf|INVOICE|7|s|A4|MODERN|A+B|1000',
  )
  expect(hashKey('a')).not.toBe(hashKey('b'))
})
