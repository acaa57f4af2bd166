/*
 * Tests `api` against a stubbed `fetch`. Each test sets `answer`, which turns a request into a
 * response or an error, and then looks at `seen`, where the stub records the requests in order.
 * Before each test a session with `oldToken` is set; afterwards real timers and the real `fetch`
 * come back and the session is cleared. Writes kept for later are not cleared between tests, so
 * the test that counts them begins with `forgetKept`.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { until } from '#test/until'
import { api, withQuery } from './client'
import { setConfirmer } from './confirm'
import { NetworkError, TimeoutError } from './errors'
import { forgetKept, keptPendingCount } from './keep/store'
import { setSessionEndedHandler } from './refresh'
import { newPress, setVersionSources } from './requestHeaders'
import { clearSession, getToken, setSession } from './session'

/**
 * Three parts with dots between them and the claims as base64 JSON in the middle, like a JWT; the
 * outer parts are mere filler. `n` only makes the two tokens differ for the same user and
 * business.
 */
const tokenFor = (claims: object): string => `x.${btoa(JSON.stringify(claims))}.x`
const oldToken = tokenFor({ sub: 'u1', businessId: 'b1', n: 1 })
const newToken = tokenFor({ sub: 'u1', businessId: 'b1', n: 2 })

interface Seen {
  method: string
  path: string
  headers: Record<string, string>
  body: unknown
}
type Answer = Response | Promise<Response> | Error

let seen: Seen[]
let answer: (request: Seen) => Answer

const json = (status: number, body: unknown): Response =>
  new Response(JSON.stringify(body), { status })
const refusal = (status: number, error: string, details = {}): Response =>
  json(status, { success: false, error, details })

beforeEach(async () => {
  seen = []
  answer = () => json(200, { success: true, data: 'done' })
  // Paths are recorded without their base: '/api/v1' has 7 characters, so a URL ending in
  // '/api/v1/invoices' is seen as '/invoices'.
  vi.stubGlobal('fetch', async (url: string, init: RequestInit) => {
    const request: Seen = {
      method: init.method ?? 'GET',
      path: url.slice(url.indexOf('/api/v1') + 7),
      headers: Object.fromEntries(new Headers(init.headers)),
      body: typeof init.body === 'string' ? JSON.parse(init.body) : undefined,
    }
    seen.push(request)
    const result = answer(request)
    // An `Error` as the answer makes the fetch reject, as it does when the connection fails.
    if (result instanceof Error) throw result
    return result
  })
  setVersionSources(
    async () => '2026-01-01T00:00:00.000Z',
    async () => 'mob-1',
  )
  await setSession(oldToken, 'refresh-1')
})
afterEach(async () => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
  setSessionEndedHandler(null)
  await clearSession()
})

it('adds what a request needs, and no more', async () => {
  await api.ask('/invoices', {})
  await api.ask('/auth/logout', {})
  await api.ask('/contacts/search?q=a', {})
  await api.post('/invoices', {}, { headers: { 'Idempotency-Key': 'mine' } })
  await api.patch('/contacts/7', {})
  await api.patch('/contacts/7/notes', {})
  const [first, ...rest] = seen.map(({ headers }) => headers)
  expect(first).toMatchObject({ authorization: `Bearer ${oldToken}`, 'x-device-id': 'mob-1' })
  // The key starts with the device id 'mob-1', followed by two more parts after dots.
  expect(first?.['idempotency-key']).toMatch(/^mob-1\.\w+\.\w+$/)
  // `rest` starts at the second request: signing out and searching get no key, the caller's own
  // key is kept, and neither patch gets one.
  expect(rest.map((headers) => headers['idempotency-key'])).toEqual([
    undefined,
    undefined,
    'mine',
    undefined,
    undefined,
  ])
  // Only the patch of the contact itself carries a base version; the one to its notes does not.
  expect(seen.map(({ headers }) => 'x-base-version' in headers)).toEqual([
    false,
    false,
    false,
    false,
    true,
    false,
  ])
  await clearSession()
  await api.ask('/invoices', {})
  expect(seen.at(-1)?.headers['idempotency-key']).toBeUndefined()
})

it('unwraps answers and turns refusals into sentences', async () => {
  // Only a `success` that is the boolean true is unwrapped. The string 'true' leaves the answer
  // whole, and a 204 gives undefined.
  const answers: [Response, unknown][] = [
    [json(200, { success: true, data: null }), null],
    [json(200, { success: 'true', data: 1 }), { success: 'true', data: 1 }],
    [new Response(null, { status: 204 }), undefined],
  ]
  for (const [response, value] of answers) {
    answer = () => response
    expect(await api.get('/x')).toEqual(value)
  }
  // The sentence may be `error` itself or the `message` within it; for an HTML page the status
  // stands in.
  const refusals: [Response, string][] = [
    [refusal(422, 'Name is missing'), 'Name is missing'],
    [json(422, { success: false, error: { message: 'Inner' } }), 'Inner'],
    [new Response('<!DOCTYPE html><p>nginx', { status: 413 }), '(error 413)'],
    [refusal(400, ''), ''],
  ]
  for (const [response, sentence] of refusals) {
    answer = () => response
    await expect(api.ask('/x', {})).rejects.toThrow(sentence)
  }
})

it('renews the session once for all, and repeats with the same key', async () => {
  // Any request without the new token is refused, so all three fail at first and need the renewal.
  answer = ({ path, headers }) => {
    if (path === '/auth/token/refresh') {
      return json(200, {
        success: true,
        data: { accessToken: newToken, refreshToken: 'refresh-2' },
      })
    }
    return headers['authorization'] === `Bearer ${newToken}`
      ? json(200, 1)
      : refusal(401, 'expired')
  }
  const all = [api.ask('/a', {}), api.ask('/auth/app-lock/verify', {}), api.get('/c')]
  expect(await Promise.all(all)).toEqual([1, 1, 1])
  const refreshes = seen.filter(({ path }) => path === '/auth/token/refresh')
  // Matching against an array checks its length too, so this also proves that there was just one
  // refresh.
  expect(refreshes).toMatchObject([{ body: { refreshToken: 'refresh-1', businessId: 'b1' } }])
  const keys = seen
    .filter(({ path }) => path === '/a')
    .map(({ headers }) => headers['idempotency-key'])
  // Expects exactly two tries of '/a' and the same key on both, so that the server can recognise
  // the repeat.
  expect(keys).toEqual([keys[0], keys[0]])
})

it('ends the session only when the server refuses it', async () => {
  const ended = vi.fn()
  setSessionEndedHandler(ended)
  // Here the refresh gets no answer at all, which says nothing about the session: the token has to
  // stay and the handler must not be called.
  answer = ({ path }) =>
    path === '/auth/token/refresh' ? new TypeError('no route') : refusal(401, 'expired')
  await expect(api.ask('/a', {})).rejects.toThrow(NetworkError)
  expect([await getToken(), ended.mock.calls.length]).toEqual([oldToken, 0])
  // Now the refresh itself is refused, and that ends the session: the token is gone and the
  // handler has been called once.
  answer = () => refusal(401, 'expired')
  await expect(api.ask('/a', {})).rejects.toThrow('Session expired')
  expect([await getToken(), ended.mock.calls.length]).toEqual([null, 1])
})

it('repeats nothing in the name of whoever has signed in since', async () => {
  // Signs in to another business while the request is under way, so by the time of the 401 the
  // session belongs to 'b2'.
  answer = async () => {
    await setSession(tokenFor({ sub: 'u1', businessId: 'b2' }), 'refresh-2')
    return refusal(401, 'expired')
  }
  await expect(api.ask('/invoices', {})).rejects.toThrow('Session expired')
  // A single request: neither a refresh nor a repeat under the new session.
  expect(seen.map(({ path }) => path)).toEqual(['/invoices'])
})

it('leaves the session alone when it is another token that has run out', async () => {
  answer = () => refusal(401, 'Sign in again.')
  // The caller brings a token of its own, so the 401 concerns that one. Renewing the session would
  // not help, and ending it would sign the user out for nothing.
  const headers = { Authorization: 'Bearer onboarding' }
  await expect(api.ask('/businesses', {}, { headers })).rejects.toThrow('Sign in again.')
  expect([seen.length, await getToken()]).toEqual([1, oldToken])
})

it('asks for a reason and a PIN, and sends the change again with both', async () => {
  // The reason travels percent-encoded, because a header value cannot hold Devanagari letters; the
  // answer decodes it to show that it arrived intact.
  answer = ({ headers }) =>
    headers['x-step-up']
      ? json(200, decodeURIComponent(headers['x-edit-reason'] ?? ''))
      : refusal(428, 'Reason?', { code: 'CONFIRM_REQUIRED', needReason: true, needPin: true })
  // With no confirmer set, the refusal itself reaches the caller.
  await expect(api.ask('/a', {})).rejects.toThrow('Reason?')
  const asked = vi.fn(async () => ({ reason: 'ग़लत दाम', stepUpToken: 'up' }))
  const remove = setConfirmer(asked)
  seen = []
  expect(await api.ask('/a', {})).toBe('ग़लत दाम')
  expect(asked).toHaveBeenCalledWith({ needReason: true, needPin: true, message: 'Reason?' })
  expect(seen[0]?.headers['idempotency-key']).toBe(seen[1]?.headers['idempotency-key'])
  remove()
  // Null from the confirmer stands for a cancelled question, and the change is not sent again.
  const cancelled = setConfirmer(async () => null)
  await expect(api.ask('/a', {})).rejects.toThrow('Nothing was changed.')
  cancelled()
})

it('checks a PIN once, without repeats', async () => {
  // This 401 means a wrong PIN, not an expired session. The count of two at the end covers both
  // calls, so there was no refresh here and no second try after the 503.
  answer = () => refusal(401, 'Wrong PIN', { code: 'PIN_WRONG' })
  await expect(api.ask('/pos/staff/7/verify', {})).rejects.toThrow('Wrong PIN')
  answer = () => refusal(503, 'busy')
  await expect(api.ask('/auth/app-lock/verify', {})).rejects.toThrow('busy')
  expect(seen).toHaveLength(2)
})

it('keeps a desk write when the line drops, with the key of the first try', async () => {
  answer = () => new TypeError('lost')
  // The write resolves with a queued marker instead of failing, so a caller has to be ready for
  // either kind of answer.
  const queued = await api.post('/rentals', { item: 'tent' }, await newPress())
  expect(queued).toEqual({ id: 'queued', queued: true })
  // The same loss on an invoice is reported as an error.
  await expect(api.ask('/invoices', {}, {})).rejects.toThrow(NetworkError)
})

it('sends what waits for a record before a newer change of it, with the time of its making', async () => {
  answer = () => new TypeError('lost')
  const mine = { headers: { 'Idempotency-Key': 'mine' } }
  // The line is still down, so this change stays behind, waiting for ticket T1.
  await api.post('/laundry/tickets/T1/status', { status: 'WASHED' }, mine)
  const madeBefore = Date.now()
  seen = []
  answer = () => json(200, { success: true, data: 'done' })
  // The caller gets the answer to its own change, although the older one is sent first. In the
  // other order the ticket would end as 'WASHED' instead of 'READY'.
  expect(await api.post('/laundry/tickets/T1/status', { status: 'READY' }, await newPress())).toBe(
    'done',
  )
  const changes = seen.filter(({ path }) => path.startsWith('/laundry'))
  expect(changes.map(({ body }) => body)).toEqual([{ status: 'WASHED' }, { status: 'READY' }])
  const [older, newer] = changes.map(({ headers }) => headers)
  expect(older?.['idempotency-key']).toBe('mine')
  // The older change carries the time at which it was made, not that of its sending. The newer one
  // goes out directly and has no such header.
  expect(Date.parse(older?.['x-made-at'] ?? '')).toBeLessThanOrEqual(madeBefore)
  expect(newer?.['x-made-at']).toBeUndefined()
})

it('counts a desk write as unsent until it is answered, for whoever signs out meanwhile', async () => {
  // Earlier tests leave kept writes behind, which would blur the count.
  await forgetKept()
  const before = await keptPendingCount()
  let reply: (answered: Response) => void = () => undefined
  // Holds the request open and hands its `resolve` to the test, which decides when the server
  // replies.
  answer = () => new Promise<Response>((done) => (reply = done))
  const press = () => api.patch('/consignment-notes/L1', { toPlace: 'Pune' })
  const saved = press()
  await until(() => expect(seen).toHaveLength(1))
  // Not awaited on purpose: the count is asked for while the write is open, and waits for its
  // outcome. As the reply comes in time, the write does not count as unsent.
  const counted = keptPendingCount()
  reply(json(200, { success: true, data: 'done' }))
  expect([await counted, await saved]).toEqual([before, 'done'])

  seen = []
  vi.useFakeTimers()
  void press().catch(() => undefined)
  await vi.advanceTimersByTimeAsync(100)
  const late = keptPendingCount()
  // This time no reply comes within the ten seconds, so the count stops waiting and includes the
  // write.
  await vi.advanceTimersByTimeAsync(10_000)
  expect(await late).toBe(before + 1)
  // Lets the open request finish, so that it does not hang on beyond the test.
  reply(json(200, { success: true, data: 'done' }))
})

it('waits ten seconds for what somebody stands there for, and frees the line for the next', async () => {
  vi.useFakeTimers()
  answer = () => new Promise<Response>(() => {})
  // One more than the line takes at once: the seventh, '/bill/6', has to wait for a place.
  const waiting = Array.from({ length: 7 }, (_, at) => api.getSoon(`/bill/${at}`).catch(String))
  // Just short of the ten seconds; the 200 ms further down carry the clock past them, to 10,100.
  await vi.advanceTimersByTimeAsync(9900)
  answer = () => json(200, { success: true, data: 'there' })
  const next = api.get('/next')
  await vi.advanceTimersByTimeAsync(200)
  expect(
    (await Promise.all(waiting)).every((error) => String(error).includes('TimeoutError')),
  ).toBe(true)
  expect(await next).toBe('there')
  // The last one stood in the queue until its time was over.
  expect(seen.map(({ path }) => path)).not.toContain('/bill/6')
})

it('gives up on an answer whose body stops arriving', async () => {
  vi.useFakeTimers()
  // The status arrives, but the stream neither delivers anything nor closes, so only a time limit
  // can end the reading.
  answer = () => new Response(new ReadableStream())
  const got = api.get('/x').catch((error: unknown) => error)
  await vi.advanceTimersByTimeAsync(45_000)
  expect(await got).toBeInstanceOf(TimeoutError)
})

it('takes an answer that breaks off, or is a page, for a lost connection', async () => {
  const broken = () =>
    new ReadableStream({
      // Fails on reading the body, after the status has already come through.
      start: (stream) => stream.error(new TypeError('terminated')),
    })
  // A broken body counts as a lost connection for a success and for a refusal alike, since the
  // status alone does not say what the server answered.
  for (const status of [200, 409]) {
    answer = () => new Response(broken(), { status })
    await expect(api.get('/x')).rejects.toThrow(NetworkError)
  }
  for (const [text, status] of [
    ['<html>Sign in to this network', 200],
    ['{"success":false,"error":"This is be', 409],
  ] as const) {
    answer = () => new Response(text, { status })
    await expect(api.get('/x')).rejects.toThrow(NetworkError)
  }
  // As one that never came: it is asked for once more.
  answer = () => {
    // Replaces `answer` during the first call, so that try breaks off and the repeat gets the
    // whole answer.
    answer = () => json(200, { success: true, data: 'whole' })
    return new Response(broken())
  }
  expect(await api.get('/x')).toBe('whole')
})

it('builds a query of what is there', () => {
  // Empty strings, null and undefined are left out, and the space is written as %20.
  expect(withQuery('/x', { a: 1, b: '', c: null, d: 'a b' })).toBe('/x?a=1&d=a%20b')
  // With nothing left to send, the path gets no question mark either.
  expect(withQuery('/x', { a: undefined })).toBe('/x')
})
