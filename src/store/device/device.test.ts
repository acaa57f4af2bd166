/*
 * Checks how a phone stands with its shop: the device check and the registration run against a
 * scripted server, the offline numbers against the database, and the comparison of conflicting
 * values by itself. Before each test the session is set to the same shop. The call count of
 * refreshSeller is not cleared in between, so the test that expects a single call has to come
 * first.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { NetworkError } from '#/net/errors'
import { setSession } from '#/net/session'
import { database } from '../database'
import { checkThisDevice, expectThisDevice } from './checkThisDevice'
import { cachedOfflineLine, keepOfflineLine } from './offlineLine'
import { conflictFields } from './rules/conflictFields'

/**
 * Vitest lifts vi.mock above the imports; without vi.hoisted the factories would reach for
 * constants that do not exist yet.
 */
const server = vi.hoisted(() => ({ get: vi.fn(), ask: vi.fn() }))
const refreshSeller = vi.hoisted(() => vi.fn(async () => {}))
const mode = vi.hoisted(() => ({ APP_MODE: 'counter' }))
vi.mock('../../net/client', () => ({ api: server }))
vi.mock('../../app/mode', () => mode)
vi.mock('../../billing/seller', () => ({ refreshSeller }))

const line = { series: 'M1', numberFormat: '{N}', fiscalYear: '2026-27', nextNumber: 4 }
const session = (businessId: string) => `h.${btoa(JSON.stringify({ sub: 'a', businessId }))}.s`

beforeEach(() => setSession(session('shop'), 'refresh'))
afterEach(() => {
  server.get.mockReset()
  server.ask.mockReset()
  mode.APP_MODE = 'counter'
})

it('registers a phone that the server does not know, and lets one without a connection work', async () => {
  server.get.mockResolvedValue({ status: 'unknown' })
  server.ask.mockResolvedValue({ id: 'd1', offlineLine: line })
  expect(await checkThisDevice()).toBe('active')
  expect(await cachedOfflineLine()).toEqual(line)
  expect(refreshSeller).toHaveBeenCalledOnce()
  server.get.mockResolvedValue({ status: 'signedOut' })
  expect(await checkThisDevice()).toBe('signedOut')
  server.get.mockRejectedValue(new NetworkError())
  expect(await checkThisDevice()).toBe('active')
})

it('does not end a session that has just begun on a phone that was signed out before', async () => {
  server.get.mockResolvedValue({ status: 'signedOut' })
  server.ask.mockResolvedValue({ id: 'd1' })
  expectThisDevice()
  // The first check registers the phone and lowers the flag; the second starts after it and takes
  // the same answer at its word.
  expect([await checkThisDevice(), await checkThisDevice()]).toEqual(['active', 'signedOut'])
  expect(server.ask).toHaveBeenCalledOnce()
})

// Of these refusals, only a 400 without a code in the counter app is followed by a second request,
// which then succeeds.
it.each([
  ['counter', 400, '', 2, 'ok'],
  ['counter', 400, 'BAD', 1, 'failed'],
  ['counter', 409, 'COUNTER_SEATS_FULL', 1, 'failed'],
  ['full', 400, '', 1, 'ok'],
])('%s, refused with %i %s: asks %i times', async (app, status, code, calls, state) => {
  mode.APP_MODE = app
  // The mode is fixed when the module is loaded, as it is in a build.
  vi.resetModules()
  // Loaded after the reset, so that this is the same ApiError class that the newly loaded modules
  // get.
  const errors = await import('#/net/errors')
  const refusal = new errors.ApiError(status, 'no', code ? { code } : undefined)
  server.ask.mockRejectedValueOnce(refusal).mockResolvedValue({ id: 'd1' })
  const { registerState, registerThisDevice } = await import('../registerThisDevice')
  await registerThisDevice('counter-1').catch(() => {})
  expect([server.ask.mock.calls.length, registerState()]).toEqual([calls, state])
})

it('never uses another shop’s or phone’s numbers, nor a broken line', async () => {
  await keepOfflineLine(line)
  await keepOfflineLine({ ...line, nextNumber: 1.5 })
  expect(await cachedOfflineLine()).toEqual(line)
  await setSession(session('other'), 'refresh')
  expect(await cachedOfflineLine()).toBeNull()
  // Back in the first shop, the null below can come only from the changed deviceId.
  await setSession(session('shop'), 'refresh')
  const kept = await database.kv.get('offline_line_v1')
  const copied = { ...JSON.parse(kept ?? ''), deviceId: 'mob-old' }
  await database.kv.set('offline_line_v1', JSON.stringify(copied))
  expect(await cachedOfflineLine()).toBeNull()
})

it('shows only what a person would see change', () => {
  // Null and an empty note both show as a dash, 5 and "5" both as 5; "gone" is left out because
  // only the client's fields are walked.
  const server = { note: null, qty: 5, tags: ['a'], gone: 1 }
  expect(conflictFields({ server, client: { note: '', qty: '5', tags: ['b'] } })).toEqual([
    { field: 'tags', before: '["a"]', after: '["b"]' },
  ])
})
