/*
 * Tests the consent gate against a stubbed `fetch`, from the reading of the rows to answers that
 * arrive too late. The gate keeps its state in the module, so it outlives a single test; signing
 * in as a new shop and calling `syncBusiness` before each test puts it back to unknown.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { until } from '#test/until'
import { clearSession, setSession } from '#/net/session'
import {
  aiGate,
  aiNoticeAgreed,
  askAiNotice,
  closeAiNotice,
  passAiGate,
  refreshAiConsent,
  setAiConsentKnown,
  syncBusiness,
} from './aiGate'
import { aiConsentGranted, type ConsentRow } from './client'

const answer = (granted: boolean): Response => {
  const row = { code: 'AI_PROCESSING', granted, restatementNeeded: false, noticeVersion: '2.1' }
  return Response.json({ success: true, data: { state: [row], notices: [] } })
}
const server = vi.fn<(url: string) => Promise<Response>>()

/**
 * Gives each sign-in another shop. With the same id `syncBusiness` would return early, and one
 * test's state would leak into the next.
 */
let shops = 0
const signIn = (): Promise<void> => {
  shops += 1
  // Only the middle of the three parts is filled, with the encoded JSON that names the shop.
  return setSession(`.${btoa(JSON.stringify({ businessId: `shop ${shops}` }))}.`, 'refresh')
}

beforeEach(async () => {
  // Makes a new Response per call, because a body can be read only once.
  server.mockReset().mockImplementation(async () => answer(false))
  vi.stubGlobal('fetch', server)
  await signIn()
  await syncBusiness()
})
afterEach(async () => {
  vi.unstubAllGlobals()
  await clearSession()
})

it.each<[string, Partial<ConsentRow>[], boolean]>([
  ['granted', [{ code: 'TOS' }, { code: 'AI_PROCESSING', granted: true }], true],
  ['taken back', [{ code: 'AI_PROCESSING', granted: false }], false],
  ['notice changed', [{ code: 'AI_PROCESSING', granted: true, restatementNeeded: true }], false],
  ['never asked', [{ code: 'TOS', granted: true }], false],
])('reads the answer out of the rows: %s', (_name, rows, expected) => {
  expect(aiConsentGranted(rows as ConsentRow[])).toBe(expected)
})

it('opens the notice first, and runs the action once the person agrees, and only then', async () => {
  const action = vi.fn<() => void>()
  // The server says no by default, so this opens the notice instead of running the action.
  await passAiGate(action)
  closeAiNotice()
  expect(action).not.toHaveBeenCalled()

  await passAiGate(() => {
    // Holds because `aiNoticeAgreed` closes the notice before it runs what waited.
    expect(aiGate().asking).toBeNull()
    action()
  })
  setAiConsentKnown(true)
  aiNoticeAgreed()
  // The second call finds nothing waiting. The two runs counted below are the one from the notice
  // and the one that passes straight through.
  aiNoticeAgreed()
  await passAiGate(action)
  expect(action).toHaveBeenCalledTimes(2)
})

it('does not keep anyone from working whose phone cannot reach the server', async () => {
  server.mockRejectedValue(new TypeError('offline'))
  const action = vi.fn<() => void>()
  await passAiGate(action)
  expect([action.mock.calls.length, aiGate().state]).toEqual([1, 'unknown'])
})

it('asks the server once for two presses, and opens one screen', async () => {
  server.mockResolvedValue(answer(true))
  const action = vi.fn<() => void>()
  // Both presses share one request. When it settles, the first sees that its number, 1, is no
  // longer the latest, 2, and gives up.
  await Promise.all([passAiGate(action), passAiGate(action)])
  expect([server.mock.calls.length, action.mock.calls.length]).toEqual([1, 1])
})

it('forgets the shop that was signed in before: its notice, and an answer still on its way', async () => {
  const late = Promise.withResolvers<Response>()
  server.mockReturnValueOnce(late.promise)
  const reading = refreshAiConsent()
  await until(() => expect(server).toHaveBeenCalled())
  askAiNotice(() => {})
  await signIn()
  // The old shop's yes arrives now. `readConsent` syncs the shop before it uses an answer, which
  // raises `turn`, so the yes is dropped.
  late.resolve(answer(true))
  await reading
  expect(aiGate()).toEqual({ state: 'unknown', asking: null })
})

it('does not let an older answer undo what the person has just agreed to', async () => {
  const late = Promise.withResolvers<Response>()
  server.mockReturnValueOnce(late.promise)
  const reading = refreshAiConsent()
  // The request must be under way before the choice is made, or there would be no older answer to
  // ignore.
  await until(() => expect(server).toHaveBeenCalled())
  setAiConsentKnown(true)
  late.resolve(answer(false))
  await reading
  expect(aiGate().state).toBe('on')
})
