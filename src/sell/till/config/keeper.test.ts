/*
 * Drives the keeper's saving, sending, refreshing and resetting against a Map as the phone's
 * storage and a fake server that checks versions. A test sets `fails` or `meanwhile` on the
 * server, makes a call and reads the phone's copy back through `state()`, which gives the cap, the
 * version and whether an edit waits. An edit that is to be accepted needs a refresh first: without
 * one it would go out with version 0, and the server starts at 1.
 */
import { beforeEach, expect, test } from 'vitest'
import { ApiError, NetworkError } from '#/net/errors'
import { defaultPosConfig } from '../rules/defaultPosConfig'
import type { PosConfig } from '../rules/posConfig'
import type { ConfigWrite, PosNet } from '../client'
import type { Kv } from '../kv'
import {
  configKey,
  effective,
  flush,
  keepMine,
  refresh,
  reset,
  save,
  takeServerCopy,
  type ConfigAddress,
  type ServerCopy,
} from './keeper'

const address: ConfigAddress = {
  shop: 'shop',
  storeId: '',
  deviceId: 'till',
  trade: 'kirana',
  sections: null,
}
const start = defaultPosConfig('kirana', null)!
const capped = (discountCapBps: number): PosConfig => ({
  ...start,
  rules: { ...start.rules, discountCapBps },
})

/** Holds one configuration with its version, and refuses an edit that started from another. */
function fakeServer() {
  const held: ServerCopy = { config: start, version: 1, scope: 'store' }
  const writes: ConfigWrite[] = []
  const server = {
    held,
    writes,
    fails: null as Error | null,
    /** Runs before an answer leaves, as something that happens meanwhile. */
    meanwhile: () => {},
  }
  // A set failure is thrown before `work`, so a failed put leaves `held` and `writes` as they
  // were. `meanwhile` runs after `work`, when the server has changed but the caller does not know
  // it yet, and for one answer only.
  const answer = async <T>(work: () => T): Promise<T> => {
    await Promise.resolve()
    if (server.fails) throw server.fails
    const result = work()
    server.meanwhile()
    server.meanwhile = () => {}
    return result
  }
  const net: PosNet = {
    get: () => answer(() => ({ ...held })),
    put: (write) =>
      answer(() => {
        if (write.version !== held.version)
          throw new ApiError(409, 'Changed.', { current: { ...held } })
        writes.push(write)
        Object.assign(held, { config: write.config, version: held.version + 1 })
        return { ...held }
      }),
    del: () => answer(() => undefined),
  }
  return { server, net }
}

let kept: Map<string, string>
let kv: Kv
// Storage is new for each test, but the keeper's count of taken answers lives in its module and
// runs on; it is only compared with an earlier reading of itself.
beforeEach(() => {
  kept = new Map()
  kv = {
    getItem: (key) => kept.get(key) ?? null,
    setItem: (key, text) => void kept.set(key, text),
    removeItem: (key) => void kept.delete(key),
  }
})
const cap = () => effective(kv, address, start).config.rules.discountCapBps
const state = () => {
  const { version, pending } = effective(kv, address, start)
  return [cap(), version, pending]
}

test('an edit is on the screen at once and on the server when it can be', async () => {
  const { server, net } = fakeServer()
  expect(state()).toEqual([1000, 0, false])
  expect(await refresh(net, kv, address)).toBe('fresh')
  expect(await save(net, kv, address, capped(500), 'device', false)).toEqual({ state: 'queued' })
  server.fails = new NetworkError()
  expect(await save(net, kv, address, capped(500), 'device', true)).toEqual({ state: 'queued' })
  expect(await refresh(net, kv, address)).toBe('offline')
  expect(state()).toEqual([500, 1, true])
  server.fails = null
  // The answer is version 1 again, and the waiting 500 is carried over into the rewritten copy.
  await refresh(net, kv, address)
  expect(state()).toEqual([500, 1, true])
  expect(await flush(net, kv, address)).toEqual({ state: 'saved' })
  expect(state()).toEqual([500, 2, false])
  expect(server.writes).toEqual([
    { storeId: '', deviceId: 'till', config: capped(500), version: 1 },
  ])
  expect(await flush(net, kv, address)).toBeNull()
})

test('what is edited while an edit is sent waits for its own turn', async () => {
  const { server, net } = fakeServer()
  await refresh(net, kv, address)
  let second: Promise<unknown> = Promise.resolve()
  // This save writes 700 to storage before it first waits, so the sending of 500 finds it on
  // reading the copy again. It keeps 700 as pending and stores version 2; the second sending,
  // queued behind it, starts from 2 and ends at 3.
  server.meanwhile = () => {
    second = save(net, kv, address, capped(700), 'store', true)
  }
  await save(net, kv, address, capped(500), 'store', true)
  expect(cap()).toBe(700)
  expect(await second).toEqual({ state: 'saved' })
  expect(server.writes.map(({ config }) => config.rules.discountCapBps)).toEqual([500, 700])
  expect(state()).toEqual([700, 3, false])
})

test('an old answer does not undo what the server took since', async () => {
  const { server, net } = fakeServer()
  await refresh(net, kv, address)
  const old = { ...server.held }
  let answer: (copy: ServerCopy) => void = () => {}
  // refresh reaches `get` before it first waits, so `answer` is set when the save begins. The save
  // raises the count that refresh noted at its start, and the old version 1 is dropped.
  const slow = { ...net, get: () => new Promise<ServerCopy>((resolve) => (answer = resolve)) }
  const refreshing = refresh(slow, kv, address)
  await save(net, kv, address, capped(500), 'store', true)
  answer(old)
  await refreshing
  expect(state()).toEqual([500, 2, false])
})

test('when somebody else was first, one of the two is chosen', async () => {
  const { server, net } = fakeServer()
  await refresh(net, kv, address)
  // The phone still knows version 1, so its put is refused; keepMine sends the same edit against 7
  // and gets 8.
  Object.assign(server.held, { config: capped(100), version: 7 })
  const conflict = await save(net, kv, address, capped(500), 'store', true)
  expect(conflict).toEqual({ state: 'conflict', server: { ...server.held } })
  expect(state()).toEqual([500, 1, true])
  expect(await keepMine(net, kv, address, 7)).toEqual({ state: 'saved' })
  expect(state()).toEqual([500, 8, false])
  takeServerCopy(kv, address, { config: capped(100), version: 9, scope: 'store' })
  expect(state()).toEqual([100, 9, false])

  server.fails = new ApiError(409, 'Changed.', { config: {} })
  expect(await save(net, kv, address, capped(5), 'store', true)).toEqual({
    state: 'conflict',
    server: null,
  })
  server.fails = new ApiError(404, 'Not here.')
  expect(await flush(net, kv, address)).toEqual({ state: 'older' })
  // A 403 becomes no state but is thrown, and the edit of 5 goes on waiting.
  server.fails = new ApiError(403, 'Only the owner may.')
  await expect(flush(net, kv, address)).rejects.toThrow('Only the owner may.')
  expect(state()).toEqual([5, 9, true])
})

test('a reset that the server did not do changes nothing', async () => {
  const { server, net } = fakeServer()
  await save(net, kv, address, capped(500), 'store', false)
  server.fails = new NetworkError()
  // The key is removed only after the server has answered the delete, so a failure leaves the edit
  // in place.
  await expect(reset(net, kv, address, 'store')).rejects.toThrow(NetworkError)
  expect(cap()).toBe(500)
  server.fails = null
  expect(await reset(net, kv, address, 'store')).toBe('done')
  expect([cap(), kept.size]).toEqual([1000, 0])
})

test('a copy that says nothing counts as none', () => {
  // In turn: text that does not parse, a list without a version, a version that is a string, and a
  // version without a configuration.
  for (const text of ['{', '[]', '{"config":{},"version":"3"}', '{"version":3}']) {
    kv.setItem(configKey(address), text)
    expect(effective(kv, address, start).version).toBe(0)
  }
})
