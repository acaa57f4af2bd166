/*
 * Checks the order, pace and repeats of the request queue, and how the policy functions sort
 * requests. Two fake servers feed the queue: one holds every answer until the test releases it, so
 * the order of starts shows, the other plays a list of statuses and counts its tries. The clock is
 * faked, so a queued job moves on only when a test advances the timers. Each test makes its own
 * queues, so no pace or backlog carries over.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { contentKey, priorityOf, retrySafe, routeKey } from './requestPolicy'
import { createQueue, type Job, type RequestQueue } from './requestQueue'

beforeEach(() => void vi.useFakeTimers({ now: 1_000_000 }))
afterEach(() => void vi.useRealTimers())

/**
 * Zero milliseconds leave the clock where it is, yet let pending promise callbacks and timers
 * already due run.
 */
const settle = () => vi.advanceTimersByTimeAsync(0)

/** A server whose answers are given one by one, in any order. */
function slowServer(queue: RequestQueue) {
  const started: string[] = []
  // Keyed by path: sending one path twice in a test would overwrite the first resolver, and that
  // job would never end.
  const open = new Map<string, (answer: Response) => void>()
  const send = (method: string, path: string) =>
    queue.send({
      method,
      url: `http://shop.test/api/v1${path}`,
      idempotent: true,
      run: () =>
        new Promise((done) => {
          // Noted when the queue calls `run`, not when the job is sent, so this is the order of
          // starts.
          started.push(path)
          open.set(path, done)
        }),
    })
  const answer = (path: string, headers: Record<string, string> = {}) =>
    open.get(path)?.(new Response('', { headers }))
  return { started, send, answer }
}

/** Answers with each status in turn, the last one for ever; counts its tries. */
function scripted(steps: (number | 'lost' | [status: number, retryAfter: number])[]) {
  let tries = 0
  const run = async (): Promise<Response> => {
    // With ['lost', 200] try 1 fails, try 2 gives 200, and so does each later one.
    const step = steps[Math.min(tries++, steps.length - 1)]
    if (step === undefined || step === 'lost') throw new TypeError('network')
    const [status, wait] = typeof step === 'number' ? [step, undefined] : step
    return new Response('', { status, headers: wait ? { 'retry-after': String(wait) } : {} })
  }
  return { run, tries: () => tries }
}

it('runs six at once, four of them in the background, and lets writes pass', async () => {
  const { started, send, answer } = slowServer(createQueue())
  for (let i = 0; i < 5; i++) void send('GET', `/notifications/n${i}`)
  void send('GET', '/reports')
  await settle()
  // Four of the five background reads plus /reports; the fifth has to wait though a place is free.
  expect(started).toHaveLength(5)
  expect(started).toContain('/reports')
  void send('POST', '/first')
  void send('GET', '/late')
  void send('POST', '/second')
  await settle()
  expect(started.slice(5)).toEqual(['/first'])
  answer('/reports')
  await settle()
  // /late was sent before /second, but the freed place goes to the write.
  expect(started.slice(6)).toEqual(['/second'])
})

it('keeps to the pace of a route without holding up the others', async () => {
  const { started, send, answer } = slowServer(createQueue())
  void send('GET', '/contacts/1')
  await settle()
  answer('/contacts/1', { 'x-ratelimit-remaining': '0', 'x-ratelimit-reset': '30' })
  await settle()
  void send('GET', '/contacts/2')
  void send('GET', '/products/2')
  await vi.advanceTimersByTimeAsync(29_000)
  expect(started).toEqual(['/contacts/1', '/products/2'])
  await vi.advanceTimersByTimeAsync(1000)
  expect(started).toContain('/contacts/2')
  answer('/contacts/2', { 'x-ratelimit-remaining': '0', 'x-ratelimit-reset': '30' })
  await settle()
  void send('GET', '/contacts/3')
  // The clock falls back from 1,030,000 to 0 while /contacts/3 waits. A wait held as a wall-clock
  // time of 1,060,000 would now last 1,060 s instead of 30.
  vi.setSystemTime(0)
  await vi.advanceTimersByTimeAsync(30_000)
  expect(started).toContain('/contacts/3')
})

it('repeats only what is safe to repeat, and not for ever', async () => {
  const cases: [
    steps: Parameters<typeof scripted>[0],
    safe: boolean,
    tries: number,
    end: unknown,
  ][] = [
    [['lost', 'lost', 200], true, 3, 200],
    [['lost'], true, 3, 'TypeError'],
    [['lost', 200], false, 1, 'TypeError'],
    [[503, 503, 503, 200], true, 4, 200],
    [[503], true, 4, 503],
    [[503], false, 1, 503],
    [[[409, 2]], true, 11, 409],
    [[409, 200], true, 1, 409],
    [[[429, 5], 200], false, 2, 200],
    [[[429, 120]], false, 2, 429],
  ]
  for (const [steps, idempotent, tries, end] of cases) {
    const server = scripted(steps)
    const job: Job = { method: 'PUT', url: '/x', idempotent, run: server.run }
    // Both outcomes become plain values before the timers advance, so a rejection on the way is
    // already handled.
    const result = createQueue()
      .send(job)
      .then(
        (answer) => answer.status,
        (error: Error) => error.name,
      )
    await vi.advanceTimersByTimeAsync(300_000)
    expect([await result, server.tries()], JSON.stringify(steps)).toEqual([end, tries])
  }
})

it('gives up at once on a time-out', async () => {
  const run = vi.fn(async () => {
    // Idempotent, yet tried once, where a lost connection gets three tries. A pause before a
    // repeat would hang here, as nothing advances the timers.
    throw Object.assign(new Error(), { name: 'TimeoutError' })
  })
  await expect(
    createQueue().send({ method: 'GET', url: '/x', idempotent: true, run }),
  ).rejects.toThrow()
  expect(run).toHaveBeenCalledTimes(1)
})

it('knows routes, priorities and content', () => {
  const id = '0b5d1f0a-7c1e-4f6e-9a55-3c9c6f0a1b2c'
  expect(routeKey('get', `https://a.test/api/v1/contacts/${id}?x=1`)).toBe(
    'GET /api/v1/contacts/:id',
  )
  expect(routeKey('GET', '/devices/status/pos-7')).toBe('GET /devices/status/:id')
  expect(priorityOf('GET', '/sync/changes?since=1')).toBe(2)
  expect([priorityOf('POST', '/invoices/preview'), priorityOf('POST', '/invoices')]).toEqual([1, 0])
  expect([retrySafe('PATCH', '/x', false), retrySafe('POST', '/x/search?q=1', false)]).toEqual([
    false,
    true,
  ])
  // The published test values of this hash.
  expect(contentKey('contacts', '1', undefined)).toBe('contacts:1:77074ba4')
})
