/*
 * Runs the real lock against a server in the same process, with a seeded shop and a stubbed fetch
 * between them. The tests share the server, the online switch, the fake date and the phone's
 * store, which is cleared and signed in anew before each one. A call of start() stands for a
 * restart: the running lock is stopped and a new one reads what the store has kept. Pushes go on
 * in the background, so results are awaited with until() or by joining syncLock().
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { until } from '#test/until'
import { seedShop } from '#server/demo/seedShop'
import { OWNER, PASSWORD } from '#server/demo/signIn'
import { testServer } from '#server/frame/testServer'
import { AREAS } from '#server/areas/table'
import { getToken, setSession, store } from '#/net/session'
import { setActive } from '#/platform/appState.node'
import { createAppLock } from './createAppLock'
import {
  LOCK_KEY,
  newLock,
  PENDING_KEY,
  PENDING_OFF_KEY,
  readLock,
  readPending,
  writeLock,
} from './keptLock'
import { admitSignIn, clearLock, lockSignedIn, syncLock } from './lockStore'

interface Tokens {
  accessToken: string
  refreshToken: string
}

let server: ReturnType<typeof testServer>
let online = true
let stop = () => {}

/**
 * Admission comes before the tokens are stored, so a refused account does not replace the session.
 * The running lock, if there is one, hears of the sign-in last.
 */
async function signIn(): Promise<void> {
  const { data } = await server.send<Tokens>('POST /auth/login/password', {
    identifier: OWNER.email,
    password: PASSWORD,
  })
  await admitSignIn(data.accessToken)
  await setSession(data.accessToken, data.refreshToken)
  lockSignedIn()
}

/** The application as it comes up, with what the phone has kept. */
async function start() {
  // Without this the earlier lock would go on answering the same events and write to the same
  // store.
  stop()
  const lock = createAppLock()
  stop = lock.start()
  await until(() => expect(lock.now().state).not.toBe('loading'))
  // Online, the sync that the start has begun is waited for, so a test sees the state after the
  // server's answer and not just the stored one.
  if (online) await syncLock().catch(() => {})
  return lock
}

/**
 * Goes to the server directly and not through the stubbed fetch, so the tests can look at its PIN
 * even while the phone is offline.
 */
const ask = async <Data>(route: string, body?: object) =>
  server.send<Data>(route, body, { Authorization: `Bearer ${await getToken()}` })
const serverTakes = async (pin: string) =>
  (await ask('POST /auth/app-lock/verify', { pin })).status === 200
const later = (ms: number) => vi.setSystemTime(Date.now() + ms)

beforeEach(async () => {
  // Only Date is faked. Real timers still run, which lets until() wait while later() moves the
  // clock.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.parse('2026-12-22T06:00:00Z') })
  server = testServer(AREAS)
  seedShop(server.database, 'kirana')
  online = true
  vi.stubGlobal('fetch', async (url: string, init: RequestInit) => {
    if (!online) throw new TypeError('Failed to fetch')
    // The server's clock follows the fake date at each request, so time passed with later() counts
    // on both sides.
    server.clock.now = Date.now()
    return server.app.request(new URL(url, 'http://till.test').pathname, init)
  })
  await clearLock()
  await signIn()
})

afterEach(async () => {
  stop()
  // A run that is still under way would be joined by the next test.
  await syncLock().catch(() => {})
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

it('asks at every start and after the chosen time away, and keeps its waits through a restart', async () => {
  let lock = await start()
  expect(lock.now().state).toBe('unlocked')
  await lock.setPin('4826')
  await until(async () => expect((await readLock())?.synced).toBe(true))
  await lock.setAfter(60_000)
  expect((await readLock())?.synced).toBe(true)

  const away = (ms: number) => {
    setActive(false)
    later(ms)
    setActive(true)
    return lock.now().state
  }
  // An absence of 59,000 ms stays under the chosen 60,000; one of exactly 60,000 locks. Each
  // return resets the count, so the two are not added up.
  expect([away(59_000), away(60_000)]).toEqual(['unlocked', 'locked'])
  expect(await lock.checkPin('4826')).toBe('ok')

  lock = await start()
  expect(lock.now().state).toBe('locked')
  for (let wrong = 1; wrong <= 5; wrong++) expect(await lock.checkPin('4827')).toBe('wrong')
  lock = await start()
  // The fifth miss began a wait that the restart does not end: even the right PIN is not checked
  // before the 30 seconds are over.
  expect(await lock.checkPin('4826')).toBe('wait')
  later(30_000)
  // Misses six to nine each bring a longer wait, and each is sat out in full. The tenth miss asks
  // for the owner's sign-in.
  for (const wait of [60_000, 300_000, 900_000, 3_600_000]) {
    expect(await lock.checkPin('4827')).toBe('wrong')
    later(wait)
  }
  expect(await lock.checkPin('4827')).toBe('reauth')
  lock = await start()
  // The hash is gone from the record, so there is no PIN left to go back to.
  expect(lock.now()).toMatchObject({ state: 'reauth', rec: { hash: null } })

  await expect(admitSignIn(null)).rejects.toThrow('This phone is locked to another account.')
  await signIn()
  expect(lock.now().state).toBe('setNew')
  await lock.setPin('7309')
  await until(async () => expect(await serverTakes('7309')).toBe(true))
})

it('asks a phone without a PIN for the account’s, and lets nobody around it', async () => {
  await ask('PUT /auth/app-lock', { pin: '730915' })
  expect((await start()).now().state).toBe('verify')
  online = false
  let lock = await start()
  // Offline, only the mark in the stored record can bring this state back, so a restart without a
  // network does not open the shop.
  expect(lock.now().state).toBe('verify')
  expect(await lock.verifyPin('730915')).toBe('offline')
  await lock.forgot()
  lock = await start()
  expect(lock.now().state).toBe('reauth')
  await lock.backToPin()
  // The record has no hash but is still marked to verify, which is enough for going back, and
  // leads to the account's PIN again.
  expect(lock.now().state).toBe('verify')

  online = true
  expect(await lock.verifyPin('730916')).toBe('wrong')
  expect(await lock.verifyPin('730915')).toBe('ok')
  online = false
  lock = await start()
  // The PIN confirmed online is now kept on the phone with its six digits, so it can be checked
  // without a network.
  expect(lock.now()).toMatchObject({ state: 'locked', rec: { length: 6, synced: true } })
  expect(await lock.checkPin('730915')).toBe('ok')
})

it('opens again when the account’s PIN was turned off elsewhere', async () => {
  await ask('PUT /auth/app-lock', { pin: '730915' })
  const lock = await start()
  // The mark must be stored before the PIN is deleted, or the test would not show that a sync
  // takes it away again.
  await until(async () => expect((await readLock())?.verify).toBe(true))
  await ask('DELETE /auth/app-lock', { currentPin: '730915' })
  // Whoever types it once more finds the shop open.
  expect(await lock.verifyPin('730915')).toBe('wrong')
  await until(() => expect(lock.now()).toEqual({ state: 'unlocked', rec: null }))
})

it('brings every change made offline to the server, in order', async () => {
  const lock = await start()
  await lock.setPin('4826')
  await until(async () => expect(await readPending()).toBeNull())
  // Long after the sign-in, only who names the server's PIN may change it.
  later(3_000_000)
  online = false
  // The server still holds 4826 while the phone goes to 7309, to 5081, to no PIN and to 9264. Each
  // step names the PIN before it, and one sync has to bring the server to the last.
  await lock.setPin('7309', '4826')
  await lock.setPin('5081', '7309')
  await lock.turnOff('5081')
  expect(lock.now()).toEqual({ state: 'unlocked', rec: null })
  await lock.setPin('9264')
  online = true
  await syncLock()
  expect(await serverTakes('9264')).toBe(true)
  expect(await readLock()).toMatchObject({ synced: true, reauth: false })
  expect([await store.get(PENDING_KEY), await store.get(PENDING_OFF_KEY)]).toEqual([null, null])

  await lock.turnOff('9264')
  await until(async () => expect((await ask('GET /auth/app-lock')).data).toBeNull())
})

it('is not misled by a clock that runs slow or is set back', async () => {
  const lock = await start()
  await lock.setPin('4826')
  await until(async () => expect((await readLock())?.synced).toBe(true))
  later(-300_000)
  online = false
  await lock.setPin('7309', '4826')
  online = true
  await syncLock()
  expect(await serverTakes('7309')).toBe(true)

  for (let wrong = 1; wrong <= 5; wrong++) expect(await lock.checkPin('4827')).toBe('wrong')
  expect(await lock.checkPin('7309')).toBe('wait')
  // Set back a whole day, the clock would seem to leave more than a day of a 30-second wait. The
  // right PIN is taken instead.
  later(-86_400_000)
  expect(await lock.checkPin('7309')).toBe('ok')

  online = false
  await lock.turnOff('7309')
  online = true
  await syncLock()
  expect((await ask('GET /auth/app-lock')).data).toBeNull()
})

it('does not shut out the next person when a sign-out was cut short', async () => {
  // A record left by another owner must not ask this person for a PIN they do not know.
  await writeLock({ ...(await newLock('4826', 0)), owner: 'who was here before' })
  await signIn()
  expect((await start()).now().state).toBe('unlocked')
})

it('knows its own PIN again when the server took it and the answer was lost', async () => {
  let lock = await start()
  const take = globalThis.fetch
  // The request reaches the server and only its answer is lost, so the phone cannot tell whether
  // the PIN was taken.
  vi.stubGlobal('fetch', async (url: string, init: RequestInit) => {
    await take(url, init)
    throw new TypeError('Failed to fetch')
  })
  await lock.setPin('4826')
  await until(async () => expect(await serverTakes('4826')).toBe(true))
  vi.stubGlobal('fetch', take)
  later(60_000)
  lock = await start()
  await until(async () => expect((await readLock())?.synced).toBe(true))
  expect(lock.now().state).toBe('locked')
})

it('goes on from a PIN that the server took without an answer', async () => {
  const lock = await start()
  await lock.setPin('4826')
  await until(async () => expect(await readPending()).toBeNull())
  later(3_000_000)
  const take = globalThis.fetch
  const lostAnswer = async (change: () => Promise<void>, taken: () => Promise<void>) => {
    vi.stubGlobal('fetch', async (url: string, init: RequestInit) => {
      await take(url, init)
      throw new TypeError('Failed to fetch')
    })
    await change()
    await until(taken)
    // The phone goes offline before the working fetch returns, so no retry can settle the doubt
    // ahead of the next change.
    online = false
    vi.stubGlobal('fetch', take)
  }
  const takes = (pin: string) => async () => expect(await serverTakes(pin)).toBe(true)

  await lostAnswer(() => lock.setPin('7309', '4826'), takes('7309'))
  // The server already has 7309, though the phone was never told. The next change must build on
  // that PIN and not end in a conflict.
  await lock.setPin('5081', '7309')
  online = true
  await syncLock()
  expect(await serverTakes('5081')).toBe(true)
  expect(await readLock()).toMatchObject({ synced: true, reauth: false })

  await lostAnswer(() => lock.setPin('9264', '5081'), takes('9264'))
  await lock.turnOff('9264')
  online = true
  await syncLock()
  expect((await ask('GET /auth/app-lock')).data).toBeNull()
  expect(lock.now()).toEqual({ state: 'unlocked', rec: null })
})

it('turns off a PIN that reaches the server at that very moment', async () => {
  const lock = await start()
  const take = globalThis.fetch
  const answer = Promise.withResolvers<void>()
  vi.stubGlobal('fetch', async (url: string, init: RequestInit) => {
    const taken = await take(url, init)
    // The server has stored the PIN by now, but the phone's push stays open until the answer is
    // released.
    if (init.method === 'PUT') await answer.promise
    return taken
  })
  const keep = store.set
  // Once the turn-off is noted, the held answer is released, and turnOff() goes on only after the
  // push has cleared its pending PIN. That puts the end of the push in the middle of the turn-off.
  vi.spyOn(store, 'set').mockImplementation(async (key, value) => {
    await keep(key, value)
    if (key !== PENDING_OFF_KEY) return
    answer.resolve()
    await until(async () => expect(await readPending()).toBeNull())
  })
  await lock.setPin('4826')
  await until(async () => expect(await serverTakes('4826')).toBe(true))
  await lock.turnOff('4826')
  vi.restoreAllMocks()
  await until(async () => expect((await ask('GET /auth/app-lock')).data).toBeNull())
  expect([await store.get(PENDING_KEY), await store.get(PENDING_OFF_KEY)]).toEqual([null, null])
})

it('stays shut when its record cannot be read', async () => {
  // A record that cannot be read must not pass for no record, which would open the shop.
  await store.set(LOCK_KEY, '{"v":2}')
  const lock = await start()
  expect(lock.now().state).toBe('reauth')
  await signIn()
  expect(lock.now().state).toBe('setNew')
})

it('learns the length of an older PIN while it is typed, and gives up guessing', async () => {
  const lock = await start()
  await lock.setPin('4826')
  await until(async () => expect((await readLock())?.synced).toBe(true))
  // Without its length the record looks like an older one, and the pad has to guess when the PIN
  // is complete.
  const { length: _, ...older } = (await readLock())!
  await store.set(LOCK_KEY, JSON.stringify({ ...older, quiet: 9 }))
  // After nine quiet misses even the right 4826 is turned down; with three it opens, stores the
  // length 4 and sets the misses back to 0.
  const guesses = [await lock.tryQuietly('4820'), await lock.tryQuietly('4826')]
  expect(guesses).toEqual([false, false])
  await store.set(LOCK_KEY, JSON.stringify({ ...older, quiet: 3 }))
  expect(await lock.tryQuietly('4826')).toBe(true)
  expect(await readLock()).toMatchObject({ length: 4, quiet: 0, fails: 0 })
})
